namespace Hotfix.Engine;

/// <summary>The server's time, which all rules use because the player can change the computer's clock.</summary>
public static class ServerClock
{
    /// <summary>Seconds since 1970.</summary>
    public static long Now => HotfixApp.Instance().GetNetworkManager().GetGameServerStamp();

    /// <summary>A saved moment at which something began. If it lies ahead, because the clock was set back since, it counts as now.</summary>
    public static long Past(long moment) => Math.Min(moment, Now);

    /// <summary>Seconds until the server's next day, when daily limits reset.</summary>
    public static long SecondsToNextDay =>
        Math.Max(0, HotfixApp.Instance().GetNetworkManager().GetGameServerUpdateStamp() + DateTimeUtils.SecondsInDay - Now);
}
