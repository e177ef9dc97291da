namespace Hotfix.Common.Utils;

/// <param name="CountFunctionId">How many a day.</param>
/// <param name="CountdownFunctionId">Seconds from one to the next.</param>
public sealed record AdvertisingLimits(AdvertisingType Type, int CountFunctionId, int CountdownFunctionId)
{
    /// <summary>Where the player's data keeps how many are left.</summary>
    public string CountKey { get; } = $"{Type}Count";

    /// <summary>Where it keeps when the last one was shown.</summary>
    public string TimeKey { get; } = $"{Type}RecoveryTime";
}
