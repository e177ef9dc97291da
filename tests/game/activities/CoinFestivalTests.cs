using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;
using Tests.Game.Orders;
using static Tests.GoodsIds;

namespace Tests.Game.Activities;

public sealed class CoinFestivalTests
{
    [Theory]
    [InlineData("BalloonPackageDialog/ButtonBuy", "TextNumber")]
    [InlineData("CastleUpLevelDialog/ButtonRefresh", "TextPay")]
    public void Balloon_and_lamp_take_the_gold_that_they_show_and_no_diamonds(string button, string label)
    {
        using var game = FestivalPlay.Meet(FestivalPlay.InCalendar(ActivityType.CurrencyConverter));
        game.Seconds(2);
        game.Given.WindowsClosed();
        Open(game, button.Split('/')[0]);
        game.Given.Has(ResourceType.Gold, 9000);
        var (point, price, diamonds) = (game.PointOf(button), int.Parse(game.TextOf($"{button}/{label}")), game.Player.Diamond);
        game.DoubleTap(point);
        game.Seconds(1.5);
        Assert.Equal((9000 - price, diamonds), (game.Player.Gold, game.Player.Diamond));
    }

    [Theory]
    [InlineData("BalloonPackageDialog/ButtonBuy", "TextNumber")]
    [InlineData("OrderTipsPanel/ButtonBuy", "TextNumber")]
    [InlineData("OrderPage/ButtonSpeed", "TextPay")]
    [InlineData("CompleteImmediately/ButtonComplete", "TextNumber")]
    [InlineData("CastleUpLevelDialog/ButtonRefresh", "TextPay")]
    public void A_price_that_stands_open_when_the_festival_ends_changes_before_it_is_taken(string button, string label)
    {
        var festival = FestivalPlay.InCalendar(ActivityType.CurrencyConverter);
        using var game = FestivalPlay.Meet(festival);
        game.Skip(festival.EndTime - ServerClock.Now - 60);
        game.Given.WindowsClosed();
        Open(game, button.Split('/')[0]);
        game.Given.Has(ResourceType.Gold, 9000);
        game.Given.Has(ResourceType.Diamond, 500);
        game.UntilSaved(); // a later answer would set the clock back
        var point = game.PointOf(button);
        game.World.Time.Advance(TimeSpan.FromSeconds(festival.EndTime - ServerClock.Now)); // between two ticks of the window
        game.Tap(point);
        Assert.Equal((9000, 500), (game.Player.Gold, game.Player.Diamond));
        int price = int.Parse(game.TextOf($"{button}/{label}"));
        Assert.InRange(price, 1, 50);
        game.Tap(point);
        game.Seconds(1);
        Assert.Equal((9000, 500 - price), (game.Player.Gold, game.Player.Diamond));
    }

    private static void Open(WholeGame game, string window)
    {
        switch (window)
        {
            case "BalloonPackageDialog":
                game.Module<BalloonPackageModule>().AddPackageToScene(SeaGlass + 3, Given.Row[4]);
                game.Tap("BalloonPackage/Content");
                break;
            case "CompleteImmediately":
                var site = game.Given.Item(ShedSite, Given.Row[0]);
                site.SetIntProperty(GoodsPropertyType.WorkTime, 3000);
                site.SetLongProperty(GoodsPropertyType.StartWorkerTime, ServerClock.Now);
                game.Given.View<CompleteImmediately>(site);
                break;
            case "CastleUpLevelDialog":
                game.Given.EmptyBoard();
                var lamp = game.Given.Item(TheGreatLamp, new(-7, -2));
                game.Goods.CastleProduct(lamp);
                game.Tap(lamp); // collects, so the lamp rests
                game.Seconds(3);
                game.Given.WindowsClosed();
                game.Tap(lamp);
                break;
            default:
                var order = game.WithTartOrdered(hasMaterials: window == "OrderPage");
                game.Orders().Cooking(1);
                order.Interval = 3000;
                game.Tap("ButtonFood");
                if (window == "OrderTipsPanel")
                    game.Tap("ButtonMake");
                break;
        }
    }
}
