namespace Hotfix.Common.Constant.EntityDef;

public static class ScenePropertyType
{
    public const int SceneId = 101;
    public const int Level = 102;
    public const int Exp = 103;

    /// <summary>How many there are.</summary>
    public const int Worker = 104;

    /// <summary>Energy.</summary>
    public const int Power = 105;

    /// <summary>A long: energy recovers from this time on.</summary>
    public const int LastPowerRecoverTime = 106;
    public const int Key = 107;
    public const int ActivityId = 108;

    /// <summary>A long.</summary>
    public const int UnlimitedPowerStartTime = 109;
    public const int UnlimitedPowerDuration = 110;
    public const int TicketLow = 111;
    public const int TicketMiddle = 112;
    public const int TicketHigh = 113;
}
