using Clientproto;

namespace Hotfix.Game.Entities;

/// <summary>The player's progress on one island: level, energy, light, tickets and workers.</summary>
public sealed class SceneEntity : EntityBase
{
    private readonly List<Worker> _workers = [];
    private int _workerId;

    public int SceneId => GetIntProperty(ScenePropertyType.SceneId);

    public override EntityType GetEntityType() => EntityType.Scene;

    public override bool InitializeProperties(object? context)
    {
        if (context is not SceneEntityContext { Data: { } scene } source)
            return false;
        UpdateProperties(source.ActivityId, scene);
        return true;
    }

    /// <summary>Loads the values of a record from the server.</summary>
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
        SetLongProperty(ScenePropertyType.UnlimitedPowerStartTime, ServerClock.Past(scene.UnlimitActionStartTime));
        SetIntProperty(ScenePropertyType.UnlimitedPowerDuration, scene.UnlimitActionConitnueTime);
    }

    /// <summary>Returns the cap up to which energy recovers.</summary>
    public int GetCurrentPowerMax() => LevelUtils.GetPowerMax(SceneId, GetIntProperty(ScenePropertyType.Level));

    public Worker AddWorker(long expireTime)
    {
        var worker = new Worker(++_workerId, expireTime);
        _workers.Add(worker);
        CountWorkers();
        return worker;
    }

    /// <summary>Changes the expiry of the first hired worker. Returns false when none is hired.</summary>
    public bool SetWorkerExpireTime(long expireTime)
    {
        if (_workers.Find(IsHired) is not { } worker)
            return false;
        worker.Expire = expireTime;
        return true;
    }

    /// <summary>Copies the expiry and the item to the stored worker with the same id.</summary>
    public void UpdateWorker(Worker worker)
    {
        foreach (var own in _workers.Where(own => own.Id == worker.Id))
            own.CopyFrom(worker);
    }

    public Worker? GetFreeWorker() => _workers.Find(CanWork);

    public int GetFreeWorkCount() => _workers.Count(CanWork);

    /// <summary>Frees the first worker on this item, and removes him if he has expired.</summary>
    public void WorkerCompleted(ulong entityId)
    {
        if (_workers.Find(worker => worker.ItemIndex == entityId) is not { } worker)
            return;
        worker.ItemIndex = 0;
        if (worker.IsExpire())
            _workers.Remove(worker);
        CountWorkers();
    }

    /// <summary>Removes the expired workers who are not busy.</summary>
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

    /// <summary>Returns the highest worker id so far.</summary>
    public int GetWorkerIndex() => _workerId;

    private static bool IsHired(Worker worker) => worker.Expire >= 1;

    private static bool CanWork(Worker worker) => !worker.IsExpire() && worker.WorkerIsFree();

    private void CountWorkers() => SetIntProperty(ScenePropertyType.Worker, _workers.Count);

    /// <summary>Loads the energy, with what has recovered since the record was saved. Energy above the cap is kept.</summary>
    public void InitPhysicalValue(Scene scene)
    {
        int max = LevelUtils.GetPowerMax(scene.SceneId, scene.Level),
            power = scene.Action;
        long since = ServerClock.Past(scene.LastRecoverTime);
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

    public void UpdateWorkers(IEnumerable<Clientproto.Worker> workers, int workerIndex)
    {
        _workerId = workerIndex;
        _workers.Clear();
        _workers.AddRange(
            workers.Select(worker => new Worker(worker.Id, worker.Expire, worker.ItemId)).Where(worker => !worker.IsExpire())
        );
        CountWorkers();
    }
}
