/*
 * Passes the reward of the diamond offer to Grant, which returns null, and so ships nothing, when
 * the offer is unknown.
 */
using Clientproto;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>Ships a pack of diamonds.</summary>
public sealed class POSPDiamondShop : PaidOrderShippingProcessor
{
    public override EmShopType GetShopType() => EmShopType.Diamond;

    protected override PARPayOrderBase? OnProcess(int giftId, ShippingExtraData extraData) =>
        Grant(FindOffer<PayConf_DiamondShop_Record>(giftId)?.Reward, extraData);
}
