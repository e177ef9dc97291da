/*
 * Grants the pack's reward through the base class and then reports the gift to
 * TimeLimitGiftModule, which hears nothing of an unknown gift because its record is null.
 */
using Clientproto;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>Ships a gift pack.</summary>
public sealed class POSPGiftShop : PaidOrderShippingProcessor
{
    public override EmShopType GetShopType() => EmShopType.Gift;

    protected override PARPayOrderBase? OnProcess(int giftId, ShippingExtraData extraData)
    {
        var record = Grant(FindOffer<PayConf_Gift_Record>(giftId)?.Reward, extraData);
        if (record != null)
            GetModule<TimeLimitGiftModule>().OnShipped(giftId);
        return record;
    }
}
