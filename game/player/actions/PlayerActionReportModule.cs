using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Writes each action of the player as a line of the action log. The server receives only the resulting state.</summary>
public sealed class PlayerActionReportModule : PlayerDataModuleBase
{
    protected override void OnActivate() => InitLogFile("action_records");

    [Event(EventIdDef.UserLogin)]
    public void OnUserLogin(IEvent e)
    {
        if (e.TryGetContext<S2C_Login>(out var login))
            PlayerActionRecord.ActionIndex = login.ActionIndex;
    }

    /// <summary>Call this right after the action: the record refers to live items and is serialized at once.</summary>
    public void AddActionRecord(IPlayerActionRecord record) => LogRecord(record);

    private void LogRecord(IPlayerActionRecord record) => AppendToLogFile(record.Serialize().ToString());
}
