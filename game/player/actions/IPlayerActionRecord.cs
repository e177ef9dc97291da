namespace Hotfix.Game.Modules;

/// <summary>One action of the player, as it is written to the action log.</summary>
public interface IPlayerActionRecord
{
    PlayerActionType GetActionType();

    ulong GetActionIndex();

    Clientproto.Action Serialize();
}
