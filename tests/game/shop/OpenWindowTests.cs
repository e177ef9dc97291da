using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;
using Hotfix.Game.UI.Shop;
using Tests.Game.Activities;
using Tests.Game.Orders;

namespace Tests.Game.Shop;

/// <summary>A window stays open while the world behind it changes.</summary>
public sealed class OpenWindowTests
{
    [Theory]
    [InlineData("OrderTipsPanel/ButtonBuy", 16)]
    [InlineData("OrderTipsPanel/ButtonAdvance", 0)]
    public void A_new_level_shows_what_the_dish_takes_from_now_on_before_it_is_paid(string button, int price)
    {
        using var game = new WholeGame(Kitchen.AtLevel(9));
        game.WithTartOrdered(hasMaterials: false);
        game.Tap("ButtonFood");
        game.Tap("ButtonMake");
        game.Until(() => game.CanTap(button));
        game.LevelUp(); // as when a building is finished
        game.Given.Has(ResourceType.Diamond, 50);
        Assert.Contains("0/<color=#FF0000>6</color>", game.TextsOf("MaterialContentStatic"));
        game.Tap(button);
        game.Until(() => game.Orders().GetOrderState(1) == OrderState.Making);
        Assert.Equal(50 - price, game.Player.Diamond);
    }

    [Fact]
    public void The_stars_of_the_order_festival_go_with_it()
    {
        var festival = FestivalPlay.InCalendar(ActivityType.Order);
        using var game = FestivalPlay.Meet(festival);
        game.WithTartOrdered();
        game.Tap("ButtonFood");
        game.Until(() => game.IsShown("StarContent"));
        game.Skip(festival.EndTime - ServerClock.Now);
        game.Until(() => !game.IsShown("StarContent"));
    }

    [Theory]
    [InlineData(typeof(ShopPanel))]
    [InlineData(typeof(ManualShopPanel))]
    [InlineData(typeof(WorkerPanel))]
    [InlineData(typeof(BalloonPackageDialog))]
    [InlineData(typeof(SpiritAdvertising))]
    [InlineData(typeof(CompleteImmediately))]
    public void Nothing_more_is_sold_on_an_island_whose_festival_is_over(Type window)
    {
        using var game = new WholeGame(new() { Level = 8, Festivals = true });
        var festival = game.Festival(FestivalPlay.WindFestival);
        game.Module<ActivityModule>().CreatNewActivityNovice(8, festival);
        game.Given.OnIsland(4, festival.ActivityId);
        game.Given.WindowsClosed();
        const int Goods = GoodsIds.SeaGlass + 3;
        var site = game.Given.LooseItem(GoodsIds.ShedSite);
        site.SetLongProperty(GoodsPropertyType.StartWorkerTime, festival.CloseTime);
        site.SetIntProperty(GoodsPropertyType.WorkTime, 3000);
        game.Given.View(
            window,
            window.Name switch
            {
                nameof(BalloonPackageDialog) => Goods,
                nameof(SpiritAdvertising) => new SpiritContext(1, [new(Goods, 1)], true, 4),
                nameof(CompleteImmediately) => site,
                _ => null,
            }
        );
        game.Seconds(1);
        Assert.Contains(window.Name, game.Windows);
        game.Skip(festival.CloseTime - ServerClock.Now);
        game.Until(() => !game.Windows.Contains(window.Name));
    }
}
