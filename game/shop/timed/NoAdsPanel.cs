/*
 * Supplies the timed offer panel with the no-ads product: its shop type, text pattern, table rows
 * and the player's expiry time. The base class draws, counts down and buys, then calls OnBought
 * here.
 */
using Clientproto;
using Hotfix.Game.Modules;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.UI.Shop;

/// <summary>Sells time in which videos count as watched.</summary>
[Asset("Assets/Bundles/UI/UIView/NoAds/Prefabs/NoAdsPanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class NoAdsPanel : TimedOfferPanel
{
    protected override EmShopType ShopType => EmShopType.NoAds;
    protected override string TimeFormatId => "ID_NOADS_BUY_TIME";
    protected override long ExpireTime => GetModule<PlayerModule>().NoAdsExpireTime;

    /// <summary>
    /// Table order matters, since the base class sells only the first two rows.
    /// </summary>
    protected override IEnumerable<TimedOffer> ReadOffers() =>
        GameTables.All<PayConf_NOADS_Record>().Select(row => new TimedOffer(row.GiftId, row.PayId, row.Price, row.Time, row.Diamond));

    protected override Task<bool> OnOpen(object? context)
    {
        Logger.Debug(LogTagDef.View, "expireTime: {0}", ExpireTime);
        return base.OnOpen(context);
    }

    protected override bool OnBought()
    {
        // Switches to the remaining time at once, without waiting for the next tick; false then
        // keeps the window open to show it.
        UpdateView();
        return false;
    }
}
