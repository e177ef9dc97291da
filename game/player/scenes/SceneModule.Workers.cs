using Worker = Hotfix.Game.Entities.Worker;

namespace Hotfix.Game.Modules;

/// <summary>Who builds, fells and digs on the island on screen.</summary>
public sealed partial class SceneModule
{
    /// <summary>With an end of 0 he stays for good.</summary>
    public Worker AddWorker(long expireTime)
    {
        var worker = CurrentScene!.AddWorker(expireTime);
        TellOfWorkers(1);
        return worker;
    }

    /// <summary>False when nobody is hired.</summary>
    public bool SetWorkerExpireTime(long expireTime)
    {
        if (!CurrentScene!.SetWorkerExpireTime(expireTime))
            return false;
        TellOfWorkers(0);
        return true;
    }

    /// <summary>Puts somebody to work on the item; false when all are busy.</summary>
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

    private void TellOfWorkers(int added) =>
        GameEvents.Dispatch(EventIdDef.ResourcesAddRefresh, new ResourceAddedEventContext(ResourceType.Worker, CurrentWorker, added));
}
