using GameEngine;

namespace Hotfix.Game.Modules;

/// <summary>Decides when the state is uploaded: every ten seconds, when the window gains or loses focus, and before quitting.</summary>
public sealed partial class PlayerSyncModule : PlayerDataModuleBase
{
    private int _timerHandle;
    private bool _paused;
    private bool _hasLostSession;

    /// <summary>The running upload, and the one queued behind it.</summary>
    private Task<bool>? _running,
        _next;

    /// <summary>Whether <see cref="SyncImmediately"/> requested the queued upload, in which case a pause does not drop it.</summary>
    private bool _isNextDemanded;
    private DateTimeOffset _lastPeriodicSync;

    private static DateTimeOffset WallTime => GameLoop.Current.Clock.Wall.GetUtcNow();
    private bool IsPaused => _paused || _hasLostSession;

    /// <summary>While paused, only <see cref="SyncImmediately"/> uploads.</summary>
    public void PauseUpload() => _paused = true;

    /// <summary>One call ends all pauses, except the one after a lost session.</summary>
    public void ResumeUpload() => _paused = false;

    /// <summary>
    /// Returns true once the server has the current state or a later one. Uploads run one at a time so that they arrive in order. Callers
    /// during an upload share the next one, which takes its snapshot when it starts.
    /// </summary>
    public Task<bool> SyncImmediately() => Sync(isDemanded: true);

    [Event(EventIdDef.AfterEnterScene)]
    public void OnEnterScene(IEvent e)
    {
        RemoveTimer(_timerHandle);
        _lastPeriodicSync = WallTime;
        _timerHandle = LoopCall(.1f, OnLoopUpdate);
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

    /// <summary>Uses the wall clock, because game time runs slow on a machine that cannot keep up.</summary>
    private void OnLoopUpdate()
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

    /// <summary>An exception while building the snapshot counts as a failed upload, and the player is told.</summary>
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
