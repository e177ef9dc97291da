namespace Hotfix.Common.Utils;

/// <param name="CountFunctionId">How many a day.</param>
/// <param name="CountdownFunctionId">Seconds from one to the next.</param>
public sealed record AdvertisingLimits(AdvertisingType Type, int CountFunctionId, int CountdownFunctionId)
{
    /// <summary>The key under which the remaining count is saved.</summary>
    public string CountKey { get; } = $"{Type}Count";

    /// <summary>The key under which the time of the last video is saved.</summary>
    public string TimeKey { get; } = $"{Type}RecoveryTime";
}
