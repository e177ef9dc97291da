using Worker = Hotfix.Game.Entities.Worker;

namespace Hotfix.Game.Modules;

/// <summary>The workers of the current island.</summary>
public sealed partial class SceneModule
{
    /// <summary>An expiry of 0 adds a permanent worker.</summary>
    public Worker AddWorker(long expireTime)
    {
        var worker = CurrentScene!.AddWorker(expireTime);
        DispatchWorkerCount(1);
        return worker;
    }

    /// <summary>
    /// Gives the hired worker more time, or hires one. A busy worker stays after his time, which then counts from now. A festival island needs
    /// none and ends with its festival, so there he goes to the main island; the server does the same, since that island is not uploaded.
    /// </summary>
    public void AddWorkerTime(long seconds)
    {
        var island = SceneDef.IsActivityScene(CurrentSceneId) ? GetScene(SceneDef.MainSceneId)! : CurrentScene!;
        bool isHired = island.ContainsBuyWorker(out long expire);
        if (isHired)
            island.SetWorkerExpireTime(Math.Max(expire, ServerClock.Now) + seconds);
        else
            island.AddWorker(ServerClock.Now + seconds);
        DispatchWorkerCount(isHired || island != CurrentScene ? 0 : 1);
    }

    /// <summary>Returns false when no worker is hired.</summary>
    public bool SetWorkerExpireTime(long expireTime)
    {
        if (!CurrentScene!.SetWorkerExpireTime(expireTime))
            return false;
        DispatchWorkerCount(0);
        return true;
    }

    /// <summary>Assigns a free worker to the item. Returns false when all are busy.</summary>
    public bool UseWorker(ulong goodsIndex)
    {
        if (CurrentScene!.GetFreeWorker() is not { } worker)
            return false;
        foreach (var earlier in CurrentScene.GetWorkers().Where(other => other.ItemIndex == goodsIndex))
            earlier.ItemIndex = 0;
        worker.ItemIndex = goodsIndex;
        GameEvents.Dispatch(EventIdDef.WorkerResourcesRefresh);
        GameEvents.Dispatch(EventIdDef.WorkerUse, worker);
        return true;
    }

    public void WorkerCompleted(ulong entityId)
    {
        CurrentScene!.WorkerCompleted(entityId);
        GameEvents.Dispatch(EventIdDef.WorkerResourcesRefresh);
    }

    public void CheckExpireWorker() => CurrentScene?.CheckExpireWorker();

    public int GetCurrentSceneFreeWorkerCount() => CurrentScene!.GetFreeWorkCount();

    private void DispatchWorkerCount(int added) =>
        GameEvents.Dispatch(EventIdDef.ResourcesAddRefresh, new ResourceAddedEventContext(ResourceType.Worker, CurrentWorker, added));
}
