/*
 * Builds the list of diamond packs from the pay table and runs their purchase. The list is rebuilt
 * after the game is entered and when the language changes. Recharge remembers the pack, awaits
 * PayModule and, on success, dispatches ShowRechargeEffect, which RechargeShopPanel turns into the
 * fly effect.
 */
using Clientproto;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>Packs of diamonds for real money, the same on all islands.</summary>
public sealed class RechargeShopModule : ModuleBase
{
    private RechargeShopItemObj? _curRequireObj;

    public Dictionary<RechargeShopType, List<RechargeShopItemObj>> RechargeShopDic { get; } = new() { [RechargeShopType.Diamond] = [] };

    [Event(EventIdDef.EnterGameAfter)]
    public void LoadRechargeShopInfoEvent(IEvent e) => LoadRechargeShopInfo();

    [Event(EventIdDef.GameLanguageChange)]
    public void LanguageChange(IEvent e) => LoadRechargeShopInfo();

    /// <summary>
    /// New pack objects replace the old list, so their BtnTransform is null until a cell shows
    /// them.
    /// </summary>
    public void LoadRechargeShopInfo() =>
        RechargeShopDic[RechargeShopType.Diamond] = [
            .. GameTables.All<PayConf_DiamondShop_Record>().Select(row => new RechargeShopItemObj(row)),
        ];

    /// <inheritdoc cref="PayModule.Purchase"/>
    public async Task<bool> Recharge(RechargeShopItemObj item)
    {
        // Set before the payment, because RechargeSuccess takes the pack from this field.
        _curRequireObj = item;
        bool isBought = await GetModule<PayModule>().Purchase(EmShopType.Diamond, item.ShopId, ShippingExtraData.ToDefaultUI);
        if (isBought)
            RechargeSuccess();
        return isBought;
    }

    /// <summary>Raises the event that plays the effect of the pack bought last.</summary>
    public void RechargeSuccess() => GameEvents.Dispatch(EventIdDef.ShowRechargeEffect, _curRequireObj);
}
