namespace Hotfix.Game.Sdk;

/// <summary>Services of others: accounts that open the game, the check of the player's age, and their settings.</summary>
public interface ISdkManager
{
    /// <summary>Null where players cannot sign in this way.</summary>
    IThirdLogin? GetCurrentObj(CLoginWay loginWay);
    IAntiAddiction GetAntiAddiction();

    /// <summary>For accounts that do their work bit by bit. Whoever waits for a login calls it ten times a second.</summary>
    void Update();

    /// <summary>The default counts only while no settings are loaded: all settings must exist.</summary>
    int GetIntValue(string moduleName, string keyName, int defaultValue);

    /// <inheritdoc cref="GetIntValue"/>
    string GetStringValue(string moduleName, string keyName, string defaultValue = "");
}
