namespace Hotfix.Engine;

/// <summary>The time that all rules go by. The computer's own clock is the player's to set.</summary>
public static class ServerClock
{
    /// <summary>Seconds since 1970.</summary>
    public static long Now => HotfixApp.Instance().GetNetworkManager().GetGameServerStamp();

    /// <summary>Until the server's next day begins, and daily things with it.</summary>
    public static long SecondsToNextDay =>
        Math.Max(0, HotfixApp.Instance().GetNetworkManager().GetGameServerUpdateStamp() + DateTimeUtils.SecondsInDay - Now);
}
