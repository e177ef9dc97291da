/*
 * Grants the offer's reward through the base class, then tells DailyGiftModule, but only if there
 * was something to grant.
 */
using Clientproto;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>Ships the gift of the day.</summary>
public sealed class POSPDailyGiftShop : PaidOrderShippingProcessor
{
    public override EmShopType GetShopType() => EmShopType.Daily;

    protected override PARPayOrderBase? OnProcess(int giftId, ShippingExtraData extraData)
    {
        // Without an offer the reward is null, and so is the record.
        var record = Grant(FindOffer<PayConf_DailyGift_Record>(giftId)?.Reward, extraData);
        if (record != null)
            GetModule<DailyGiftModule>().OnShipped(giftId);
        return record;
    }
}
