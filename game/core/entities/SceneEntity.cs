using Clientproto;

namespace Hotfix.Game.Entities;

/// <summary>How far the player is on one island: level, energy, light, tickets and workers.</summary>
public sealed class SceneEntity : EntityBase
{
    private readonly List<Worker> _workers = [];
    private int _workerId;

    public int SceneId => GetIntProperty(ScenePropertyType.SceneId);

    public override EntityType GetEntityType() => EntityType.Scene;

    public override bool InitializeProperties(object? context)
    {
        if (context is not SceneEntityContext { Data: { } scene } made)
            return false;
        UpdateProperties(made.ActivityId, scene);
        return true;
    }

    /// <summary>Takes a newer record of the server.</summary>
    public void UpdateProperties(int activityId, Scene scene)
    {
        SetIntProperty(ScenePropertyType.SceneId, scene.SceneId);
        SetIntProperty(ScenePropertyType.Level, scene.Level);
        SetIntProperty(ScenePropertyType.Exp, scene.Exp);
        SetIntProperty(ScenePropertyType.Key, scene.Stars);
        SetIntProperty(ScenePropertyType.TicketLow, scene.TicketLow);
        SetIntProperty(ScenePropertyType.TicketMiddle, scene.TicketMiddle);
        SetIntProperty(ScenePropertyType.TicketHigh, scene.TicketHigh);
        SetIntProperty(ScenePropertyType.ActivityId, activityId);
        InitPhysicalValue(scene);
        UpdateWorkers(scene.WorkerList, scene.WorkerIndex);
        SetLongProperty(ScenePropertyType.UnlimitedPowerStartTime, scene.UnlimitActionStartTime);
        SetIntProperty(ScenePropertyType.UnlimitedPowerDuration, scene.UnlimitActionConitnueTime);
    }

    /// <summary>Energy up to which it recovers by itself.</summary>
    public int GetCurrentPowerMax() => LevelUtils.GetPowerMax(SceneId, GetIntProperty(ScenePropertyType.Level));

    public Worker AddWorker(long expireTime)
    {
        var worker = new Worker(++_workerId, expireTime);
        _workers.Add(worker);
        CountWorkers();
        return worker;
    }

    /// <summary>Changes the end of the first hired one; false when nobody is hired.</summary>
    public bool SetWorkerExpireTime(long expireTime)
    {
        if (_workers.Find(IsHired) is not { } worker)
            return false;
        worker.Expire = expireTime;
        return true;
    }

    /// <summary>The island's worker of the same id takes over the end and the item of this one.</summary>
    public void UpdateWorker(Worker worker)
    {
        foreach (var own in _workers.Where(own => own.Id == worker.Id))
            (own.Expire, own.ItemIndex) = (worker.Expire, worker.ItemIndex);
    }

    public Worker? GetFreeWorker() => _workers.Find(CanWork);

    public int GetFreeWorkCount() => _workers.Count(CanWork);

    /// <summary>The first worker on this item is free again, and leaves if his time is over.</summary>
    public void WorkerCompleted(ulong entityId)
    {
        if (_workers.Find(worker => worker.ItemIndex == entityId) is not { } worker)
            return;
        worker.ItemIndex = 0;
        if (worker.IsExpire())
            _workers.Remove(worker);
        CountWorkers();
    }

    /// <summary>Those whose time is over leave when their work is done.</summary>
    public void CheckExpireWorker()
    {
        _workers.RemoveAll(worker => worker.IsExpire() && worker.WorkerIsFree());
        CountWorkers();
    }

    public bool ContainsBuyWorker(out long expire)
    {
        expire = _workers.Find(IsHired)?.Expire ?? 0;
        return expire != 0;
    }

    public IReadOnlyList<Worker> GetWorkers() => _workers;

    /// <summary>The highest id so far.</summary>
    public int GetWorkerIndex() => _workerId;

    private static bool IsHired(Worker worker) => worker.Expire >= 1;

    private static bool CanWork(Worker worker) => !worker.IsExpire() && worker.WorkerIsFree();

    private void CountWorkers() => SetIntProperty(ScenePropertyType.Worker, _workers.Count);

    /// <summary>Energy that came back since the record was written. What is above the maximum stays.</summary>
    private void InitPhysicalValue(Scene scene)
    {
        int max = LevelUtils.GetPowerMax(scene.SceneId, scene.Level),
            power = scene.Action;
        long since = Math.Min(scene.LastRecoverTime, ServerClock.Now); // the clock may have been set back
        if (power >= max)
            since = ServerClock.Now;
        else if (GetRecoverInterval(scene.SceneId) is > 0 and var interval)
        {
            long recovered = (ServerClock.Now - since) / interval;
            power = (int)Math.Min(power + recovered, max);
            since += recovered * interval;
        }
        SetIntProperty(ScenePropertyType.Power, power);
        SetLongProperty(ScenePropertyType.LastPowerRecoverTime, since);
    }

    private static int GetRecoverInterval(int sceneId)
    {
        int interval = FunctionUtils.GetIntValue(
            SceneDef.IsActivityScene(sceneId) ? FunctionIdDef.ActivityPowerRecoverTime : FunctionIdDef.PowerRecoverTime
        );
        if (interval < 1)
            Logger.Error(LogTagDef.Config, "Energy of scene {0} does not recover: its interval is {1}", sceneId, interval);
        return interval;
    }

    private void UpdateWorkers(IEnumerable<Clientproto.Worker> workers, int workerIndex)
    {
        _workerId = workerIndex;
        _workers.Clear();
        _workers.AddRange(
            workers.Select(worker => new Worker(worker.Id, worker.Expire, worker.ItemId)).Where(worker => !worker.IsExpire())
        );
        CountWorkers();
    }
}
