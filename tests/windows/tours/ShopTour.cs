using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;

namespace Tests.Windows.Tours;

public sealed class ShopTour : Tour
{
    protected override GameOptions Options =>
        new()
        {
            Level = 12,
            AsksPlayer = true,
            Saved = Given.TasksDone,
        };

    protected override void Walk()
    {
        IslandShop();
        TeaShop();
        Money();
    }

    private void IslandShop()
    {
        Given.OpenAreas(102, 103, 104, 105);
        CloseAll();
        Given.Has(ResourceType.Gold, 10);
        Game.Tap("ButtonShop");
        for (int tab = 1; tab <= 5; tab++)
        {
            Open($"ShopPanel/Tab{tab}", $"tab-{tab}");
            ScrollThrough("ShopPanel/ScrollRect", $"tab-{tab}");
        }
        Open("ShopPanel/TipButton", "chest-large");
        CloseAll();
        Game.Tap("ButtonShop");
        Open("ShopPanel/TipButton", "tip");
        CloseAll();
        Game.Tap("ButtonShop");
        Open("RefreshTip/RefreshButton", "restock");
        CloseAll();
        Game.Tap("ButtonShop");
        Game.Tap("ShopPanel/Tab4");
        Open("ShopPanel/TipButton", "chest");
        Open("TreasureBoxSpecialTipPanel/Content/Tip", "chest-item");
        CloseAll();
        Game.Tap("ResourcesGold/PanelAdd");
        Open("ShopPanel/PurchaseButton", "confirm");
        CloseAll();

        Given.OpenAreas(106, 107, 108, 109, 1010, 1011, 1012, 1013, 1014);
        CloseAll();
        Game.Tap("ButtonShop");
        foreach (int tab in (int[])[2, 3, 5])
            Open($"ShopPanel/Tab{tab}", $"tab-{tab}-unlocked");
        CloseAll();
    }

    private void TeaShop()
    {
        Given.Has(ResourceType.Gold, 40);
        Open("ResourcesPower/PanelAdd", "tea-first");
        Open("GiftContent/ReceiveButton", "tea");
        Open("GiftContent/BuyButton", "tea-confirm");
        Game.Tap("ShopConfirmWindow/ButtonClose");
        Open("ScratcherContent/ReceiveButton", "card");
        Open("ScratcherWindow/Normal", "card-scratched");
        Game.Tap("ScratcherWindow/ButtonClose");
        Given.Has(ResourceType.Gold, 5000);
        for (int i = 0; i < 5; i++)
            Game.Tap("GiftContent/BuyButton");
        Look("tea-sold-out", after: 3);
        CloseAll();
    }

    private void Money()
    {
        Open("ResourcesDiamond/PanelAdd", "diamonds");
        Open("RechargeShopPanel/BuyButton", "test-store");
        Open("TestStorePanel/ButtonCancel", "cancelled");
        CloseAll();
        Open("ButtonAd", "videos");
        Open("ButtonToFinish", "test-video");
        CloseAll();
        Wait(2);
        Open("ResourcesWorker/PanelAdd", "worker");
        Game.Tap("WorkerPanel/ButtonBuy");
        Game.Tap("TestStorePanel/ButtonBuy");
        Wait(3);
        CloseAll();
        Open("ResourcesWorker/PanelAdd", "worker-hired");
        CloseAll();
        Open("ButtonNoAds", "no-videos");
        Game.Tap("NoAdsPanel/ButtonBuy");
        Open("TestStorePanel/ButtonBuy", "no-videos-bought");
        CloseAll();
        List<SpiritGoodsContext> offers = [new(GoodsIds.EmberStick, 2), new(GoodsIds.OatSeeds, 3), new(GoodsIds.DriftwoodChest, 1)];
        Given.View<SpiritAdvertising>(new SpiritContext(1, offers, isAdvertisingSpirit: true, sceneId: 1));
        Look("spirit");
    }
}
