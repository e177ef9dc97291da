using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>One pack of an island's daily set.</summary>
public sealed class DailyGiftInfo
{
    private const string PurchaseTimeKey = "PurchaseTime";

    /// <summary>The time of the last purchase, or 0.</summary>
    private long _purchaseTime;

    public DailyGiftInfo(PayConf_DailyGift_Record config)
    {
        Config = config;
        RewardList = [.. RewardUtils.TravelRewards(config.Reward)];
        LoadPurchaseTime();
    }

    /// <summary>Seconds until a pack can be bought again.</summary>
    public static int DailyGiftPurchaseInterval => FunctionUtils.GetIntValue(FunctionIdDef.DailyGiftPurchaseInterval);

    public PayConf_DailyGift_Record Config { get; }
    public int GiftId => Config.GiftId;
    public List<Reward> RewardList { get; }

    public bool AvailableForPurchase() => ServerClock.Now >= _purchaseTime + DailyGiftPurchaseInterval;

    public void LoadPurchaseTime() => _purchaseTime = GiftPrefs.LoadPast(PurchaseTimeKey, GiftId);

    public void SavePurchaseTime(long time) => GiftPrefs.SaveTime(PurchaseTimeKey, GiftId, _purchaseTime = time);
}
