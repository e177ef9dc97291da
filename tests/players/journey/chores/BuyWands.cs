using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine.Views;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;

namespace Tests.Players.Journey.Chores;

/// <summary>Spends spare coins on the shop's wands while an area of the main island waits for nothing but its light.</summary>
internal sealed class BuyWands(Keeper keeper) : Chore(keeper)
{
    /// <summary>Coins that are kept for tea.</summary>
    private const int Savings = 1200;

    /// <summary>Long enough for the last purchase to have left its bubble.</summary>
    private const int SecondsBetweenVisits = 30;

    public override bool TryDo()
    {
        if (!Sight.IsOnMainIsland || Sight.NextArea is not { } area)
            return false;
        int missing = area.Keys - Game.Island.CurrentKey - Sight.LightInWands;
        if (missing <= 0 || BestOffer() == null)
            return false;
        RestFor(SecondsBetweenVisits);
        if (!Hand.Tap("ButtonShop") || !Hand.Tap($"ShopPanel/Tab{(int)ShopType.SpecialCommodity}"))
            return true;
        while (missing > 0 && BestOffer() is { } offer && Buy(offer))
            missing -= LightOf(offer);
        return true;
    }

    private static int LightOf(ShopItemObj offer) => offer.GetNumOnce * GoodsUtils.GetGoodsConfig(offer.RewardItem)!.Quantity;

    private ShopItemObj? BestOffer() =>
        Game.Module<ShopModule>()
            .GetPage(SceneDef.MainSceneId, ShopType.SpecialCommodity)
            .Where(offer =>
                offer is { StateType: ShopItemStateType.Normal, Refresh: 0 }
                && GoodsUtils.GetGoodsType(offer.RewardItem) == GoodsTypeDef.MagicWand
                && offer.CostNum + Savings <= Game.Player.Gold
            )
            .MaxBy(LightOf);

    private bool Buy(ShopItemObj offer)
    {
        string name = LocalizationUtils.GetLocalizedText(offer.ItemName);
        int left = offer.LeftNum;
        return Game.Window<UIPanel>() is ShopPanel && Hand.Tap(Game.ScrollTo("ShopPanel/ScrollRect", FindButton)) && offer.LeftNum < left;

        SceneObject? FindButton() =>
            Game.FindAll("ShopPanel/ItemName")
                .Find(label => Game.TextsOf(label).Contains(name))
                ?.Transform.Parent!.Object.Find("PurchaseButton");
    }
}
