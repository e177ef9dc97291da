using GameEngine;

namespace Hotfix.Game.Modules;

/// <summary>Decides when the player's state goes to the server: every ten seconds, when the player looks away or back, and at the end.</summary>
public sealed partial class PlayerSyncModule : ModuleBase
{
    private int _timerHandle;
    private bool _paused;
    private bool _hasLostSession;

    /// <summary>The upload on its way, and the one that waits for its end.</summary>
    private Task<bool>? _running,
        _next;

    /// <summary>Somebody asked for the waiting upload by <see cref="SyncImmediately"/>, so a pause does not drop it.</summary>
    private bool _isNextDemanded;
    private DateTimeOffset _lastPeriodicSync;

    private static DateTimeOffset WallTime => GameLoop.Current.Clock.Wall.GetUtcNow();
    private bool IsPaused => _paused || _hasLostSession;

    /// <summary>From now on only who calls <see cref="SyncImmediately"/> uploads.</summary>
    public void PauseUpload() => _paused = true;

    /// <summary>One call ends all pauses, but not that of a session that is over.</summary>
    public void ResumeUpload() => _paused = false;

    /// <summary>
    /// True when the server has the state of this moment or a later one. There is one upload at a time, for an older state must not arrive after
    /// a newer one. All who ask meanwhile share the next, which takes the state as it is when it begins.
    /// </summary>
    public Task<bool> SyncImmediately() => Sync(isDemanded: true);

    [Event(EventIdDef.AfterEnterScene)]
    public void OnEnterScene(IEvent e)
    {
        RemoveTimer(_timerHandle);
        _lastPeriodicSync = WallTime;
        _timerHandle = LoopCall(.1f, SyncWhenDue);
    }

    [Event(SysEventIdDef.GameFocusChange)]
    public void OnFocusChange(IEvent e)
    {
        if (!IsPaused)
            Logger.Info(LogTagDef.PlayerSync, "Game focus changed, sync player data..");
        SyncUnlessPaused();
    }

    [Event(EventIdDef.SessionError)]
    public void OnSessionError(IEvent e)
    {
        Logger.Info(LogTagDef.PlayerSync, "Session error, pause player data sync");
        _hasLostSession = true;
    }

    /// <summary>By the wall clock, because game time runs slow on a machine that cannot keep up.</summary>
    private void SyncWhenDue()
    {
        if ((WallTime - _lastPeriodicSync).Duration().TotalSeconds < AppDef.PlayerDataSyncInterval - .05)
            return;
        _lastPeriodicSync = WallTime;
        SyncUnlessPaused();
    }

    private void SyncUnlessPaused()
    {
        if (!IsPaused)
            Sync(isDemanded: false).Forget();
    }

    private Task<bool> Sync(bool isDemanded)
    {
        if (GetModule<SceneModule>().CurrentScene == null)
            return Task.FromResult(false);
        if (_running is not { IsCompleted: false })
            return _running = Upload();
        _isNextDemanded |= isDemanded;
        return _next ??= UploadAfter(_running);
    }

    private async Task<bool> UploadAfter(Task running)
    {
        await running;
        bool isDemanded = _isNextDemanded;
        (_next, _isNextDemanded) = (null, false);
        return (isDemanded || !IsPaused) && await Sync(isDemanded);
    }

    /// <summary>A state that cannot even be put together is one that was not saved.</summary>
    private static async Task<bool> Upload()
    {
        try
        {
            return await GetModule<PlayerDataUploadModule>().UploadClientData();
        }
        catch (Exception error)
        {
            Logger.Error(LogTagDef.PlayerSync, "Player data upload failed: {0}", error);
            HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_ERROR_NOT_SAVED");
            return false;
        }
    }
}
