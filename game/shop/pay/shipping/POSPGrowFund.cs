using Clientproto;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>Ships the growth fund of an activity.</summary>
public sealed class POSPGrowFund : PaidOrderShippingProcessor
{
    public override EmShopType GetShopType() => EmShopType.CommGift;

    protected override PARPayOrderBase? OnProcess(int giftId, ShippingExtraData extraData)
    {
        if (FindOffer<PayConf_CommGift_Record>(giftId) is not { } offer)
            return null;
        GetModule<ActivityModule>().PurchaseGrowFund(offer.ActId, 0);
        return new PARGrowFundReceived { GiftId = giftId };
    }
}
