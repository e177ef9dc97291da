using Clientproto;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;

namespace Tests.Game.Shop;

public sealed class TeaShopTests
{
    private const string Plus = "ResourcesPower/PanelAdd";

    private static readonly GameOptions _regular = new() { Level = 4, Saved = state => state.Scene.ActionShop.HighActionFreeFlag = false };

    [Fact]
    public void The_first_tea_is_free_and_packs_grow_dearer_until_the_next_day()
    {
        using var game = new WholeGame(new() { Level = 4 });
        game.Given.Has(ResourceType.Gold, 2000);
        game.Given.Has(ResourceType.Power, 200); // above the limit none comes back by itself
        game.Tap(Plus);
        game.Seconds(1);
        Assert.Single(game.FindAll("ManualShopPanel/Cup"));
        game.Tap("GiftContent/ReceiveButton");
        Assert.Equal(230, game.Island.CurrentPower);

        for (int i = 0; i < 5; i++)
            game.Tap("GiftContent/BuyButton");
        Assert.Equal((2000 - 100 - 100 - 250 - 500 - 900, 230 + 20 + 20 + 22 + 24 + 30), (game.Player.Gold, game.Island.CurrentPower));

        game.Restart();
        game.Tap(Plus);
        game.Until(() => game.IsShown("GiftContent/SoldOut"));
        game.Skip(ServerClock.SecondsToNextDay);
        Assert.Equal("100", game.TextOf("GiftContent/BuyButton"));
    }

    [Fact]
    public void A_double_tap_on_the_free_tea_does_not_buy_the_pack_that_takes_its_place()
    {
        using var game = new WholeGame(new GameOptions { Level = 4 }.WithFunction(FunctionIdDef.PowerAdLevelLimit, 9));
        game.Given.Has(ResourceType.Gold, 2000);
        game.Tap(Plus);
        game.DoubleTap("GiftContent/ReceiveButton");
        game.Seconds(1);
        Assert.Equal(2000, game.Player.Gold);
        Assert.True(game.CanTap("GiftContent/BuyButton"));
    }

    [Fact]
    public void Little_gold_buys_a_little_tea_or_the_pack_with_diamonds_and_a_video_gives_some()
    {
        using var game = new WholeGame(_regular);
        game.Given.Has(ResourceType.Gold, 44);
        game.Given.Has(ResourceType.Diamond, 3);
        game.Given.Has(ResourceType.Power, 200);
        (int, int, int) Holds() => (game.Player.Gold, game.Player.Diamond, game.Island.CurrentPower);
        game.Tap(Plus);
        game.Tap("SecondGiftContent/BuyButton");
        Assert.Equal((4, 3, 202), Holds());

        game.Tap("GiftContent/BuyButton");
        game.DoubleTap("ShopConfirmWindow/PurchaseButton");
        Assert.Equal((4, 1, 222), Holds());

        game.Tap("AdvertiseContent/BuyButton");
        game.Until(() => !game.IsShown("AdvertiseContent"));
        Assert.Equal((4, 1, 247), Holds());

        game.Tap("GiftContent/BuyButton");
        game.Tap("ShopConfirmWindow/PurchaseButton");
        game.Until(game.IsOpen<RechargeShopPanel>);
        Assert.Equal((4, 1, 247), Holds());
    }

    [Fact]
    public void The_exchange_never_charges_more_diamonds_than_its_dialog_showed()
    {
        using var game = new WholeGame(_regular);
        game.Given.Has(ResourceType.Gold, 60);
        game.Given.Has(ResourceType.Diamond, 50);
        game.Given.Has(ResourceType.Power, 200);
        game.Tap(Plus);
        game.Tap("GiftContent/BuyButton");
        game.Until(() => game.IsShown("ShopConfirmWindow/PurchaseButton"));
        game.Given.Has(ResourceType.Gold, 0); // the diamonds shown no longer buy enough
        game.Tap("ShopConfirmWindow/PurchaseButton");
        Assert.Equal((0, 50, 200), (game.Player.Gold, game.Player.Diamond, game.Island.CurrentPower));
    }

    [Fact]
    public void A_new_day_withdraws_the_question_with_the_price_of_the_old_one()
    {
        using var game = new WholeGame(_regular);
        game.Given.Has(ResourceType.Gold, 100 + 250 + 10);
        game.Given.Has(ResourceType.Diamond, 50);
        game.Tap(Plus);
        game.Tap("GiftContent/BuyButton");
        game.Seconds(1);
        game.Given.Has(ResourceType.Gold, 10);
        game.Tap("GiftContent/BuyButton");
        game.Until(() => game.IsShown("ShopConfirmWindow/PurchaseButton"));
        game.Skip(ServerClock.SecondsToNextDay);
        game.Until(() => !game.IsShown("ShopConfirmWindow/PurchaseButton"));
        Assert.Equal(50, game.Player.Diamond);
    }

    [Fact]
    public void The_card_takes_one_scratch_rests_and_wakes_with_its_open_cell()
    {
        using var game = new WholeGame(_regular with { Start = new(2026, 5, 6, 6, 0, 0, TimeSpan.Zero) });
        game.Given.Has(ResourceType.Power, 200);
        game.Tap(Plus);
        game.Tap("ScratcherContent/ReceiveButton");
        game.DoubleTap("ScratcherWindow/Normal");
        Assert.Equal(220, game.Island.CurrentPower); // the very first prize is fixed
        Assert.False(game.IsShown("ScratcherWindow/Normal"));
        game.Tap("ScratcherWindow/ButtonClose");
        game.Seconds(1);
        Assert.True(game.IsShown("ScratcherContent/SoldOut"));

        game.Restart(away: TimeSpan.FromHours(9));
        Assert.Equal(1, game.Module<ManualShopModule>().GetFreeGiftNum());
        game.Tap(Plus);
        game.Tap("ScratcherContent/ReceiveButton");
        Assert.Equal("x20", game.TextOf("ScratcherWindow/Clicked"));
        game.Tap("ScratcherWindow/Normal");
        Assert.InRange(game.Island.CurrentPower, 225, 250);

        game.Skip(ServerClock.SecondsToNextDay);
        Assert.Equal((true, false), (game.IsShown("ScratcherWindow/Normal"), game.IsShown("ScratcherWindow/Clicked"))); // a new card
    }

    [Theory]
    [InlineData(EmActionShopCardStatus.Active, 5, EmActionShopCardStatus.Cooldown, 4)]
    [InlineData(EmActionShopCardStatus.Active, 25, EmActionShopCardStatus.Active, 24)]
    [InlineData(EmActionShopCardStatus.Cooldown, 8, EmActionShopCardStatus.Active, 8)]
    [InlineData(EmActionShopCardStatus.Cooldown, 33, EmActionShopCardStatus.Active, 32)]
    public void A_card_is_active_for_four_hours_and_rests_for_eight(
        EmActionShopCardStatus status,
        int hours,
        EmActionShopCardStatus then,
        int since
    )
    {
        using var game = new WholeGame(new() { PressesPlay = false });
        var card = new ScratcherCard { Status = status, ContinueTime = 1000 };
        card.Advance(1000 + hours * 3600);
        Assert.Equal((then, 1000 + since * 3600L), (card.Status, card.ContinueTime));
    }

    [Fact]
    public void A_festival_island_has_a_tea_shop_of_its_own_without_card_or_gift()
    {
        using var game = new WholeGame(new() { Level = 8, Festivals = true });
        game.Module<ActivityModule>().CreatNewActivityNovice(8, game.Module<ActivityModule>().ActDic[63]);
        game.Given.OnIsland(4, activityId: 63);
        game.Given.WindowsClosed();
        game.Given.Has(ResourceType.Power, 200);
        game.Tap(Plus);
        game.Tap("GiftContent/BuyButton");
        Assert.False(game.IsShown("ScratcherContent"));
        Assert.Equal((220, 1), (game.Island.CurrentPower, game.State.Scene.ActionShop.HighActionBuyTimes));
        Assert.Equal(0, game.Module<ManualShopModule>().ExportActionShopData(1)!.HighActionBuyTimes);
    }

    [Fact]
    public void Where_a_scratch_costs_a_video_one_is_enough_until_it_is_used()
    {
        using var game = new WholeGame(_regular.WithFunction(FunctionIdDef.ScratcherAdOpen, 1));
        game.Tap(Plus);
        game.Tap("ScratcherContent/AdMark/AdIcon");
        game.Tap("ScratcherWindow/ButtonClose");
        game.Choice.Video = global::Platform.VideoChoice.Skip;
        game.Tap("ScratcherContent/ReceiveButton");
        game.Tap("ScratcherWindow/Normal");
        Assert.True(ScratcherVideo.IsNeeded);
    }
}
