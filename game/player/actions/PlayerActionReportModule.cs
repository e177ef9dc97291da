using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>
/// Writes each action of the player as a line of the action log, and keeps the latest ones for an upload. The game never starts that upload
/// by itself: the server follows the player by the snapshots alone.
/// </summary>
public sealed class PlayerActionReportModule : PlayerDataModuleBase
{
    /// <summary>Older actions are dropped, so that the queue does not grow through a long session. They stay in the log.</summary>
    private const int MaxQueuedActions = 200;

    private readonly Queue<IPlayerActionRecord> _actionQueue = [];

    protected override void OnActivate() => InitLogFile("action_records");

    protected override void OnDeactivate()
    {
        _actionQueue.Clear();
        base.OnDeactivate();
    }

    [Event(EventIdDef.UserLogin)]
    public void OnUserLogin(IEvent e)
    {
        if (e.TryGetContext<S2C_Login>(out var login))
            PlayerActionRecord.ActionIndex = login.ActionIndex;
    }

    /// <summary>The log shows the record as it is now. An upload serializes it again, with the time of the upload.</summary>
    public void AddActionRecord(IPlayerActionRecord record)
    {
        if (_actionQueue.Count == MaxQueuedActions)
            _actionQueue.Dequeue();
        _actionQueue.Enqueue(record);
        LogRecord(record.Serialize());
    }

    /// <summary>Builds a request of the queued actions and a snapshot. Requires a current island; the queue stays as it is.</summary>
    public C2S_Action CollectPlayerActionRecords() =>
        new()
        {
            SetData = Snapshot.CollectClientFullData(),
            ActionInfo = new()
            {
                SceneId = GetCurrentSceneId(),
                SendTime = GetServerTime(),
                ActionList = { _actionQueue.Select(record => record.Serialize()) },
            },
        };

    /// <summary>Returns true when the server took the batch. After a failure the actions stay queued, as do those added meanwhile.</summary>
    public async Task<bool> UploadActionRecords()
    {
        ulong lastIndex = PlayerActionRecord.ActionIndex;
        var request = CollectPlayerActionRecords();
        var response = await SendHttpRequest<C2S_Action, S2C_Action>(ID.Action, request, NetworkOptions);
        if (response.Data is not S2C_Action reply)
        {
            await LogFailure("Player action records", response, request);
            return false;
        }
        if (reply.IsFailed)
            Logger.Warning(LogTagDef.PlayerSync, "Action record process failed at server, id: {0}", (ACTION)reply.FailedActionId);
        if (reply.ActionIndex != lastIndex)
            Logger.Warning(
                LogTagDef.PlayerSync,
                "Action index does not match after sync records, client: {0}, server: {1}",
                lastIndex,
                reply.ActionIndex
            );
        while (_actionQueue.TryPeek(out var oldest) && oldest.GetActionIndex() <= lastIndex)
            _actionQueue.Dequeue();
        await LogUploaded(request);
        return true;
    }

    private void LogRecord(Clientproto.Action action) => AppendToLogFile(action.ToString());
}
