using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Hotfix.Game.Modules;
using XlsxConvert.Auto.AdCon;

namespace Hotfix.Common.Utils;

/// <summary>When the player may watch another video for something, and what it shortens.</summary>
public static class AdvertisingUtils
{
    /// <summary>The debug command that gives all videos back clears this setting.</summary>
    public const string AdRecordDay = "AdRecordDay";

    public static readonly IReadOnlyDictionary<AdvertisingType, AdvertisingLimits> AdvertisingDic = new AdvertisingLimits[]
    {
        new(AdvertisingType.BuildAd, FunctionIdDef.BuildTodayAdCount, FunctionIdDef.BuildAdRecoveryCountdown),
        new(AdvertisingType.PowerAd, FunctionIdDef.PowerTodayAdCount, FunctionIdDef.PowerAdRecoveryCountdown),
        new(AdvertisingType.ActivityPowerAd, FunctionIdDef.ActivityPowerTodayAdCount, FunctionIdDef.ActivityPowerAdRecoveryCountdown),
        new(AdvertisingType.MaterialAd, FunctionIdDef.MaterialAdOneDay, FunctionIdDef.MaterialAdCountdown),
        new(AdvertisingType.CastleAd, FunctionIdDef.CastleAdOneDay, FunctionIdDef.CastleAdCountdown),
        new(AdvertisingType.ExhibitionAd, FunctionIdDef.ExhibitAdOneDay, FunctionIdDef.ExhibitAdCountdown),
        new(AdvertisingType.ShopAd, FunctionIdDef.ShopAdOneDay, FunctionIdDef.ShopAdCountdown),
        new(AdvertisingType.BottleAd, FunctionIdDef.BottleAdOneDay, FunctionIdDef.AdBottleCountdown),
    }.ToDictionary(limits => limits.Type);

    private static PlayerModule Player => HotfixApp.GetModule<PlayerModule>();

    public static bool CanShowAdvertising(AdvertisingType type) =>
        TryGetLimits(type, out var limits)
        && IsLeft(limits)
        && (!TryGetLastTime(limits, out long last) || ServerClock.Now >= last + Countdown(limits));

    /// <summary>One less for today, and the wait for the next one begins.</summary>
    public static void PlayRewardAdFinish(AdvertisingType type) => Player.PlayRewardAdFinish(AdvertisingDic[type]);

    /// <summary>
    /// The time of the next one; false when that is unknown. After a night the wait is counted from now, though one may be shown at once.
    /// </summary>
    public static bool TryGetShowAdvertisingNextTime(AdvertisingType type, out long nextTime)
    {
        nextTime = 0;
        if (!TryGetLimits(type, out var limits))
            return false;
        if (IsLeft(limits))
        {
            nextTime = (TryGetLastTime(limits, out long last) && last != 0 ? last : ServerClock.Now) + Countdown(limits);
            return true;
        }
        bool isToday = Player.GetAdDay() == DateTimeUtils.TimeStampToDateTime(ServerClock.Now).Day;
        if (isToday)
            nextTime = NextMidnight();
        return isToday;
    }

    /// <summary>Seconds until the next one.</summary>
    public static bool TryGetShowAdvertisingLeftTime(AdvertisingType type, out long leftTime)
    {
        leftTime = 0;
        if (!TryGetLimits(type, out var limits))
            return false;
        long next = !IsLeft(limits) ? NextMidnight() : (TryGetLastTime(limits, out long last) ? last : ServerClock.Now) + Countdown(limits);
        leftTime = Math.Max(0, next - ServerClock.Now);
        return true;
    }

    /// <summary>Seconds that a video takes off a wait: by the first gear for shorter waits than this one.</summary>
    public static int CalculateSpeedUp(long countdownTime)
    {
        var configs = GameTables.Reader;
        for (int i = 0; i < configs.Length<AdCon_Gear_Record>(); i++)
            if (configs.GetAt<AdCon_Gear_Record>(i) is var gear && gear.Remaining * 60 < countdownTime)
                return gear.Accelerate * 60;
        return 0;
    }

    /// <summary>Every question may be the first one of a new day.</summary>
    private static bool TryGetLimits(AdvertisingType type, [NotNullWhen(true)] out AdvertisingLimits? limits)
    {
        Player.RecoveryAdCount();
        return AdvertisingDic.TryGetValue(type, out limits);
    }

    private static bool IsLeft(AdvertisingLimits limits) => Player.GetAdCount(limits.CountKey, limits.CountFunctionId) > 0;

    private static int Countdown(AdvertisingLimits limits) => FunctionUtils.GetIntValue(limits.CountdownFunctionId);

    private static bool TryGetLastTime(AdvertisingLimits limits, out long time) =>
        long.TryParse(Player.GetAdRecoverTime(limits.TimeKey), CultureInfo.InvariantCulture, out time);

    private static long NextMidnight() =>
        DateTimeUtils.DateTimeToTimeStamp(DateTimeUtils.TimeStampToDateTime(ServerClock.Now).Date.AddDays(1));
}
