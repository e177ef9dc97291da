using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests.Game.Shop;

public sealed class PurchaseRecordTests
{
    [Fact]
    public void Records_name_what_was_paid_and_gained()
    {
        const int OatSeeds = 10201; // 30 coins, of which one diamond buys 50
        using var game = new WholeGame(new() { Level = 6, Saved = state => state.Scene.ActionShop.HighActionFreeFlag = false });
        game.Given.OpenAreas(102);
        var shop = game.Module<ShopModule>();
        shop.CheckUnlock();
        int freePouch = shop.MainShopItemDic[1].First(entry => entry.Value.IsGiftWaiting).Key;

        Check(100, () => shop.Purchase(OatSeeds, default, default, isExchange: false), """{ "subResources": { "2": 30 } }""");
        Check(
            12,
            () => shop.Purchase(OatSeeds, default, default, isExchange: true),
            """{ "subResources": { "1": 1 }, "addResources": { "2": 50 } }"""
        );
        Check(0, () => shop.Purchase(freePouch, default, default, isExchange: false), """{ "subResources": { "2": 0 } }""");
        Check(0, () => shop.RefreshShop(isPay: true), """{ "subResources": { "1": 8 } }""");
        CheckTea(100, diamonds: 0, """{ "subResources": { "2": 100 }, "addResources": { "7": 20 } }""");
        CheckTea(50, diamonds: 1, """{ "subResources": { "1": 1, "2": 50 }, "addResources": { "7": 20 } }""");
        CheckTea(0, diamonds: 5, """{ "subResources": { "1": 5 }, "addResources": { "7": 22 } }""");

        void CheckTea(int gold, int diamonds, string expected)
        {
            var teaShop = game.Module<ManualShopModule>();
            teaShop.RefreshItemListInfo();
            var pack = teaShop.GetManualShopList()!.Single(offer => offer.Type == ManualShopItemType.Gift);
            pack.DiamondPrice = diamonds;
            Check(gold, () => teaShop.Purchase(pack, isExchange: diamonds > 0), expected);
        }

        void Check(int gold, System.Action buy, string expected)
        {
            game.Given.Has(ResourceType.Gold, gold);
            game.Given.Has(ResourceType.Diamond, 50);
            buy();
            var action = game.Module<PlayerActionReportModule>().CollectPlayerActionRecords().ActionInfo.ActionList[^1];
            var change =
                action.ShopBuy?.RewardInAction.Resource ?? action.ShopRefresh?.ResourceData ?? action.ActionShopBuyGift.ResourceData;
            Assert.Equal(expected, change.ToString());
        }
    }
}
