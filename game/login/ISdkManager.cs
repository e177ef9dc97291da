namespace Hotfix.Game.Sdk;

/// <summary>Accounts of other services.</summary>
public interface ISdkManager
{
    /// <summary>Null where nobody checks the player's age.</summary>
    IAntiAddiction? GetAntiAddiction();
}
