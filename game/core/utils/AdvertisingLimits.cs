namespace Hotfix.Common.Utils;

/// <param name="CountFunctionId">How many a day.</param>
/// <param name="CountdownFunctionId">Seconds from one to the next.</param>
/// <param name="CountKey">Where the player's data keeps how many are left.</param>
/// <param name="TimeKey">Where it keeps when the last one was shown.</param>
public sealed record AdvertisingLimits(int CountFunctionId, int CountdownFunctionId, string CountKey, string TimeKey);
