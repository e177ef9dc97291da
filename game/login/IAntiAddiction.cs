namespace Hotfix.Game.Sdk;

/// <summary>Counts the time for which children play.</summary>
public interface IAntiAddiction
{
    void EnterGame();
    void LeaveGame();
}
