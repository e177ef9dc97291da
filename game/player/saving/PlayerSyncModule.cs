using Clientproto;
using GameEngine;

namespace Hotfix.Game.Modules;

/// <summary>Decides when the state is uploaded: every ten seconds, when the window gains or loses focus, and before quitting.</summary>
public sealed partial class PlayerSyncModule : PlayerDataModuleBase
{
    /// <summary>Limits the repeated uploads of a state that changes during each of them.</summary>
    private const int MaxExtraUploads = 3;

    private int _timerHandle;
    private readonly HashSet<object?> _pausedBy = [];
    private bool _hasLostSession;

    /// <summary>The running upload or claim.</summary>
    private Task? _running;

    /// <summary>The upload that is queued behind it.</summary>
    private Task<bool>? _next;

    /// <summary>Whether <see cref="SyncImmediately"/> requested the queued upload, in which case a pause does not drop it.</summary>
    private bool _isNextDemanded;
    private DateTimeOffset _lastPeriodicSync;

    private static DateTimeOffset WallTime => GameLoop.Current.Clock.Wall.GetUtcNow();
    private bool IsPaused => _pausedBy.Count > 0 || _hasLostSession;

    /// <summary>Until its holder ends the pause, only <see cref="SyncImmediately"/> uploads.</summary>
    public void PauseUpload(object? holder = null) => _pausedBy.Add(holder);

    /// <summary>Ends this holder's pause. Those of others go on, and so does the one after a lost session.</summary>
    public void ResumeUpload(object? holder = null) => _pausedBy.Remove(holder);

    /// <summary>
    /// Returns true once the server has the current state or a later one. Uploads run one at a time so that they arrive in order. Callers
    /// during an upload share the next one, which takes its snapshot when it starts.
    /// </summary>
    public Task<bool> SyncImmediately() => Sync(isDemanded: true);

    /// <summary>
    /// Uploads again if the state has changed since it was <paramref name="saved"/>: during an upload work may end and rewards may land.
    /// Returns false when an upload fails.
    /// </summary>
    public async Task<bool> SyncChanges(SetData saved)
    {
        for (int i = 0; i < MaxExtraUploads && Snapshot.GetComparableState() is var now && !now.Equals(saved); i++)
        {
            saved = now;
            if (!await SyncImmediately())
                return false;
        }
        return true;
    }

    /// <summary>
    /// Fetches what the server gives only once, and grants it. An upload in between would save that it was given, but not what: those that
    /// are asked for meanwhile follow it, also the one before quitting.
    /// </summary>
    public async Task<T> Claim<T>(Func<Task<T>> fetchAndGrant)
    {
        while ((_next ?? _running) is { IsCompleted: false } upload)
            await upload;
        var claim = fetchAndGrant();
        _running = Task.WhenAny(claim); // which never fails
        SyncImmediately().Forget();
        return await claim;
    }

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
        if (_running is { IsCompleted: false })
        {
            _isNextDemanded |= isDemanded;
            return _next ??= UploadAfter(_running);
        }
        var upload = Upload();
        _running = upload;
        return upload;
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
