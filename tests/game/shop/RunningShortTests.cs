using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Game.UI.Popup;
using Hotfix.Game.UI.Shop;

namespace Tests.Game.Shop;

/// <summary>The shops and videos that open when the player lacks energy or money.</summary>
public sealed class RunningShortTests
{
    [Fact]
    public void Too_little_energy_opens_the_tea_shop()
    {
        using var game = new WholeGame(new() { Level = 4 });
        game.Given.Has(ResourceType.Power, 0);
        game.Tap(game.Given.Item(GoodsIds.BirchTree, Given.Row[0]));
        game.Tap("FellingTreePopup/ButtonFelling");
        game.Tap("ManualShopPanel/ReceiveButton");
        Assert.Equal(30, game.Island.CurrentPower);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void Too_few_diamonds_open_their_shop_if_there_is_one_and_a_video_shortens_the_wait(int hasShop)
    {
        using var game = new WholeGame(new GameOptions { Level = 4 }.WithFunction(FunctionIdDef.CoinShopBuyEnable, hasShop));
        game.Given.Has(ResourceType.Diamond, 0);
        var site = game.Given.Item(GoodsIds.ShedSite, Given.Row[0]);
        site.SetIntProperty(GoodsPropertyType.WorkTime, 3000);
        site.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now);
        int shortened = 0;
        game.Given.View<CompleteImmediately>(site).SetPlayAdCallback(seconds => Task.FromResult(shortened = seconds));

        game.Tap("CompleteImmediately/ButtonComplete");
        if (hasShop == 1)
            game.Tap("RechargeShopPanel/ButtonClose");
        else
            game.Until(() => game.Reads("Not enough diamonds"));
        game.Tap("CompleteImmediately/ButtonAdvance");
        game.Until(() => shortened == 900);
        Assert.False(game.IsOpen<RechargeShopPanel>());
    }

    [Fact]
    public void A_video_doubles_the_prize_of_a_level()
    {
        using var game = new WholeGame(new() { Level = 4 });
        int before = game.Player.Diamond;
        game.Given.Exp(200);
        int prize = game.Player.Diamond - before;
        game.Until(() => game.IsShown("LevelUpDialog/ButtonAd"));
        game.Seconds(2); // the dialog takes no taps at first
        game.Tap("LevelUpDialog/ButtonAd");
        game.Until(() => game.Player.Diamond > before + prize);
        Assert.Equal(before + 2 * prize, game.Player.Diamond);
    }
}
