using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Hotfix.Game.Modules;
using XlsxConvert.Auto.AdCon;

namespace Hotfix.Common.Utils;

/// <summary>The daily limits and cooldowns of rewarded videos, and the time that a video takes off a wait.</summary>
public static class AdvertisingUtils
{
    /// <summary>The preference that the console's command for resetting videos clears.</summary>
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
        && HasVideosLeft(limits)
        && (!TryGetLastTime(limits, out long last) || ServerClock.Now >= last + Countdown(limits));

    /// <summary>Counts a watched video and starts its cooldown.</summary>
    public static void PlayRewardAdFinish(AdvertisingType type) => Player.PlayRewardAdFinish(AdvertisingDic[type]);

    /// <summary>
    /// Gets the server time of the next video; false when it is unknown. After the daily reset the cooldown counts from now, although a
    /// video may be shown at once.
    /// </summary>
    public static bool TryGetShowAdvertisingNextTime(AdvertisingType type, out long nextTime)
    {
        nextTime = 0;
        if (!TryGetLimits(type, out var limits))
            return false;
        if (HasVideosLeft(limits))
        {
            nextTime = (TryGetLastTime(limits, out long last) && last != 0 ? last : ServerClock.Now) + Countdown(limits);
            return true;
        }
        bool isToday = Player.GetAdDay() == DateTimeUtils.TimeStampToDateTime(ServerClock.Now).Day;
        if (isToday)
            nextTime = NextMidnight();
        return isToday;
    }

    /// <summary>Gets the seconds until the next video may be shown.</summary>
    public static bool TryGetShowAdvertisingLeftTime(AdvertisingType type, out long leftTime)
    {
        leftTime = 0;
        if (!TryGetLimits(type, out var limits))
            return false;
        long next = !HasVideosLeft(limits)
            ? NextMidnight()
            : (TryGetLastTime(limits, out long last) ? last : ServerClock.Now) + Countdown(limits);
        leftTime = Math.Max(0, next - ServerClock.Now);
        return true;
    }

    /// <summary>Returns the seconds that a video takes off a wait, from the first gear row whose threshold is below the wait.</summary>
    public static int CalculateSpeedUp(long countdownTime)
    {
        var configs = GameTables.Reader;
        for (int i = 0; i < configs.Length<AdCon_Gear_Record>(); i++)
            if (configs.GetAt<AdCon_Gear_Record>(i) is var gear && gear.Remaining * 60 < countdownTime)
                return gear.Accelerate * 60;
        return 0;
    }

    /// <summary>Also runs the daily reset, since any query may be the first of a new day.</summary>
    private static bool TryGetLimits(AdvertisingType type, [NotNullWhen(true)] out AdvertisingLimits? limits)
    {
        Player.RecoveryAdCount();
        return AdvertisingDic.TryGetValue(type, out limits);
    }

    private static bool HasVideosLeft(AdvertisingLimits limits) => Player.GetAdCount(limits.CountKey, limits.CountFunctionId) > 0;

    private static int Countdown(AdvertisingLimits limits) => FunctionUtils.GetIntValue(limits.CountdownFunctionId);

    private static bool TryGetLastTime(AdvertisingLimits limits, out long time) =>
        long.TryParse(Player.GetAdRecoverTime(limits.TimeKey), CultureInfo.InvariantCulture, out time);

    private static long NextMidnight() =>
        DateTimeUtils.DateTimeToTimeStamp(DateTimeUtils.TimeStampToDateTime(ServerClock.Now).Date.AddDays(1));
}
