namespace Hotfix.Common.Constant.EntityDef;

public static class ScenePropertyType
{
    public const int SceneId = 101;
    public const int Level = 102;
    public const int Exp = 103;

    /// <summary>The number of workers.</summary>
    public const int Worker = 104;

    /// <summary>Energy.</summary>
    public const int Power = 105;

    /// <summary>A long: the server time from which energy recovers.</summary>
    public const int LastPowerRecoverTime = 106;
    public const int Key = 107;
    public const int ActivityId = 108;

    /// <summary>A long: the server time at which unlimited energy began.</summary>
    public const int UnlimitedPowerStartTime = 109;
    public const int UnlimitedPowerDuration = 110;
    public const int TicketLow = 111;
    public const int TicketMiddle = 112;
    public const int TicketHigh = 113;
}
