namespace Hotfix.Engine;

/// <summary>The server's time, which all rules use because the player can change the computer's clock.</summary>
public static class ServerClock
{
    /// <summary>Seconds since 1970.</summary>
    public static long Now => HotfixApp.Instance().GetNetworkManager().GetGameServerStamp();

    /// <summary>Seconds until the server's next day, when daily limits reset.</summary>
    public static long SecondsToNextDay =>
        Math.Max(0, HotfixApp.Instance().GetNetworkManager().GetGameServerUpdateStamp() + DateTimeUtils.SecondsInDay - Now);
}
