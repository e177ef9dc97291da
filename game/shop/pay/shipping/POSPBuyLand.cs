/*
 * Finds the island offer, has BuyLandModule change the land's state and then reports the area; if
 * either of the first two steps fails, the result is null and Process returns false.
 */
using Clientproto;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>Ships an area that was for sale.</summary>
public sealed class POSPBuyLand : PaidOrderShippingProcessor
{
    public override EmShopType GetShopType() => EmShopType.Island;

    protected override PARPayOrderBase? OnProcess(int giftId, ShippingExtraData extraData)
    {
        if (FindOffer<PayConf_Islands_Record>(giftId) is not { } offer)
            return null;
        if (!GetModule<BuyLandModule>().ChangeLandStateByGiftId(giftId, isBuy: true))
        {
            Logger.Error(LogTagDef.IAP, "POSPBuyLand get landContext fail!");
            return null;
        }
        // Read only after the change has succeeded; without an area the record carries the enum's
        // default, 0.
        var area = GetModule<AreaModule>().GetArea(offer.AreaId);
        return new PARPayLandReceived
        {
            Area = new() { Id = offer.AreaId, State = (int)(area?.State ?? default) },
        };
    }
}
