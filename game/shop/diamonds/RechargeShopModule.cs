using Clientproto;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>Packs of diamonds for real money, the same on all islands. They hold text ids, so they fit every language.</summary>
public sealed class RechargeShopModule : ModuleBase
{
    public Dictionary<RechargeShopType, List<RechargeShopItemObj>> RechargeShopDic { get; } = new() { [RechargeShopType.Diamond] = [] };

    [Event(EventIdDef.EnterGameAfter)]
    public void LoadRechargeShopInfoEvent(IEvent e) => LoadRechargeShopInfo();

    public void LoadRechargeShopInfo()
    {
        var packs = RechargeShopDic[RechargeShopType.Diamond];
        packs.Clear();
        GameTables.Reader.TraverseAllRecord<PayConf_DiamondShop_Record>(row => packs.Add(new(row)));
    }

    /// <inheritdoc cref="PayModule.Purchase"/>
    public async Task<bool> Recharge(RechargeShopItemObj item)
    {
        bool isBought = await GetModule<PayModule>().Purchase(EmShopType.Diamond, item.ShopId, ShippingExtraData.ToDefaultUI);
        if (isBought)
            GameEvents.Dispatch(EventIdDef.ShowRechargeEffect, item);
        return isBought;
    }
}
