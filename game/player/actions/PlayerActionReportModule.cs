using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Writes down what the player does, a line for each step. The server learns of the state that comes of it, not of the steps.</summary>
public sealed class PlayerActionReportModule : PlayerDataModuleBase
{
    protected override void OnActivate() => InitLogFile("action_records");

    [Event(EventIdDef.UserLogin)]
    public void OnUserLogin(IEvent e)
    {
        if (e.TryGetContext<S2C_Login>(out var login))
            PlayerActionRecord.ActionIndex = login.ActionIndex;
    }

    /// <summary>Right after the step, while its items are as it left them.</summary>
    public void AddActionRecord(PlayerActionRecord record) => AppendToLogFile(record.Serialize().ToString());
}
