/*
 * Adds the offer's time to the player, announces it, grants the diamonds and records the expiry
 * time that results.
 */
using Clientproto;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>Ships time without videos and its bonus.</summary>
public sealed class POSPNoAdsShop : PaidOrderShippingProcessor
{
    public override EmShopType GetShopType() => EmShopType.NoAds;

    protected override PARPayOrderBase? OnProcess(int giftId, ShippingExtraData extraData)
    {
        if (FindOffer<PayConf_NOADS_Record>(giftId) is not { } offer)
            return null;
        var player = GetModule<PlayerModule>();
        player.AddNoAdsTime(offer.Time);
        // Comes after the time is added, so the event never announces time that PlayerModule has
        // not yet been given.
        GameEvents.Dispatch(EventIdDef.NoAdsBegin);
        GrantBonus(offer.Diamond);
        return new PARNoAdsBuy { GiftId = giftId, ExpireTime = player.NoAdsExpireTime };
    }
}
