namespace Hotfix.Game.Sdk;

/// <summary>Gives access to third-party logins, the age check and the SDK configuration.</summary>
public interface ISdkManager
{
    /// <summary>Returns the login service of this way, or null when there is none.</summary>
    IThirdLogin? GetCurrentObj(CLoginWay loginWay);
    IAntiAddiction GetAntiAddiction();

    /// <summary>Lets the login services process pending results. Call it ten times a second while waiting for a login.</summary>
    void Update();

    /// <summary>The default applies only before the configuration is loaded. After that, a missing key throws.</summary>
    int GetIntValue(string moduleName, string keyName, int defaultValue);

    /// <inheritdoc cref="GetIntValue"/>
    string GetStringValue(string moduleName, string keyName, string defaultValue = "");
}
