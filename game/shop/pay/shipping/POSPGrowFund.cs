using Clientproto;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>Ships the growth fund of an activity.</summary>
public sealed class POSPGrowFund : PaidOrderShippingProcessor
{
    public override EmShopType GetShopType() => EmShopType.CommGift;

    protected override PARPayOrderBase? OnProcess(int giftId, ShippingExtraData extraData)
    {
        // Only a fund that has opened is saved. After a crash that lost its opening, the order waits for the next one.
        var activities = GetModule<ActivityModule>();
        if (FindOffer<PayConf_CommGift_Record>(giftId) is not { } offer || !activities.GetOpenedActivityIds().Contains(offer.ActId))
            return null;
        activities.PurchaseGrowFund(offer.ActId, 0);
        return new PARGrowFundReceived { GiftId = giftId };
    }
}
