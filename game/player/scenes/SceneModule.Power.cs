namespace Hotfix.Game.Modules;

/// <summary>Energy recovery, which also runs on loaded islands where the player is not, and periods of unlimited energy.</summary>
public sealed partial class SceneModule
{
    private int _recoverIntervalTime;
    private int _activityRecoverIntervalTime;
    private int _timer;
    private int _unlimitedTimer;

    public long LastPowerRecoverTime => CurrentScene?.GetLongProperty(ScenePropertyType.LastPowerRecoverTime) ?? 0;
    public long UnlimitedPowerExpireTime =>
        (CurrentScene?.GetLongProperty(ScenePropertyType.UnlimitedPowerStartTime) ?? 0)
        + GetCurrent(ScenePropertyType.UnlimitedPowerDuration);

    private bool HasUnlimitedPower => ServerClock.Now < UnlimitedPowerExpireTime;

    public bool HaveEnoughPhysical(int physical) => HasUnlimitedPower || CurrentPower >= physical;

    /// <summary>Returns the cap up to which energy recovers.</summary>
    public int GetCurrentPowerMax() => CurrentScene!.GetCurrentPowerMax();

    /// <summary>Returns the seconds per point of energy; 0 when it does not recover.</summary>
    public int GetPowerRecoverInterval(int sceneId) =>
        sceneId == SceneDef.MainSceneId ? _recoverIntervalTime : _activityRecoverIntervalTime;

    public int GetCurrentPowerRecoverInterval() => GetPowerRecoverInterval(CurrentSceneId);

    /// <summary>Gets the server time at which the current island's energy is full. Returns false when it is full already.</summary>
    public bool TryCalcRecoverFullPhysicalTime(out long endTime)
    {
        int missing = GetCurrentPowerMax() - CurrentPower;
        endTime = missing > 0 ? LastPowerRecoverTime + (long)missing * GetCurrentPowerRecoverInterval() : 0;
        return missing > 0;
    }

    /// <summary>
    /// Starts or extends unlimited energy by addTime seconds. The counter on screen updates after the delay in milliseconds.
    /// </summary>
    public bool AddUnlimitedPowerTime(int addTime, int delay)
    {
        if (CurrentScene is not { } scene)
            return false;
        int left = scene.GetIntProperty(ScenePropertyType.UnlimitedPowerDuration);
        if (!HasUnlimitedPower)
        {
            scene.SetLongProperty(ScenePropertyType.UnlimitedPowerStartTime, ServerClock.Now);
            left = 0;
        }
        scene.SetIntProperty(ScenePropertyType.UnlimitedPowerDuration, left + addTime);
        GameEvents.Dispatch(EventIdDef.RefreshUnlimitedPower, delay);
        StartUnlimitedTimer();
        return true;
    }

    public void ActiveRecoverTimer()
    {
        RemoveTimer(_timer);
        _timer = LoopCall(1, UpdateRecoverTimer);
    }

    private void UpdateRecoverTimer()
    {
        foreach (var scene in Entities.GetEntities<SceneEntity>(EntityType.Scene))
            CalcPhysicalRecover(scene);
    }

    private void CalcPhysicalRecover(SceneEntity scene)
    {
        long now = ServerClock.Now;
        int missing = scene.GetCurrentPowerMax() - scene.GetIntProperty(ScenePropertyType.Power);
        if (missing > 0)
        {
            int interval = GetPowerRecoverInterval(scene.SceneId);
            long passed = now - scene.GetLongProperty(ScenePropertyType.LastPowerRecoverTime, now);
            // A last recovery in the future, after the clock was set back, counts as now.
            long recovered = interval > 0 ? Math.Max(0, passed) / interval : 0;
            if (recovered < 1 && passed >= 0)
                return;
            AddSceneResources(ResourceType.Power, (int)Math.Min(recovered, missing), 0, scene, sendEvent: true);
        }
        scene.SetLongProperty(ScenePropertyType.LastPowerRecoverTime, now);
    }

    private void StartUnlimitedTimer()
    {
        RemoveTimer(_unlimitedTimer);
        if (HasUnlimitedPower)
            _unlimitedTimer = LoopCall(1, OnUnlimitedPowerTick);
    }

    private void OnUnlimitedPowerTick()
    {
        if (HasUnlimitedPower)
            return;
        RemoveTimer(_unlimitedTimer);
        GameEvents.Dispatch(EventIdDef.RefreshUnlimitedPower);
    }
}
