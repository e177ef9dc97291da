using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using static Tests.GoodsIds;

namespace Tests.Game.Activities;

public sealed class CoinFestivalTests
{
    [Fact]
    public void Balloon_and_lamp_take_the_gold_that_they_show_and_no_diamonds()
    {
        using var game = FestivalPlay.Meet(FestivalPlay.InCalendar(ActivityType.CurrencyConverter));
        game.Seconds(2);
        game.Given.WindowsClosed();
        game.Given.EmptyBoard();
        game.Given.Has(ResourceType.Gold, 9000);
        int diamonds = game.Player.Diamond;

        game.Module<BalloonPackageModule>().AddPackageToScene(SeaGlass + 3, Given.Row[4]);
        game.Tap("BalloonPackage/Content");
        Pay("BalloonPackageDialog/ButtonBuy", "TextNumber");

        var lamp = game.Given.Item(TheGreatLamp, new(-7, -2));
        game.Goods.CastleProduct(lamp);
        game.Tap(lamp); // collects, so the lamp rests
        game.Seconds(3);
        game.Given.WindowsClosed();
        game.Tap(lamp);
        Pay("CastleUpLevelDialog/ButtonRefresh", "TextPay");

        void Pay(string button, string label)
        {
            var point = game.PointOf(button);
            var (gold, price) = (game.Player.Gold, int.Parse(game.TextOf($"{button}/{label}")));
            game.DoubleTap(point);
            game.Seconds(1.5);
            Assert.Equal((gold - price, diamonds), (game.Player.Gold, game.Player.Diamond));
        }
    }

    [Fact]
    public void A_price_that_stands_open_when_the_festival_ends_changes_before_it_is_taken()
    {
        var festival = FestivalPlay.InCalendar(ActivityType.CurrencyConverter);
        using var game = FestivalPlay.Meet(festival);
        game.Seconds(2);
        game.Given.WindowsClosed();
        game.Given.Has(ResourceType.Gold, 9000);
        game.Given.Has(ResourceType.Diamond, 500);
        game.Module<BalloonPackageModule>().AddPackageToScene(SeaGlass + 3, Given.Row[4]);
        game.Tap("BalloonPackage/Content");
        game.Seconds(1);
        game.World.Time.Advance(TimeSpan.FromSeconds(festival.EndTime - game.World.Time.Now.ToUnixTimeSeconds() + 2));
        game.Tap("BalloonPackageDialog/ButtonBuy");
        game.Seconds(1);
        Assert.Equal((9000, 500, "10"), (game.Player.Gold, game.Player.Diamond, game.TextOf("BalloonPackageDialog/ButtonBuy/TextNumber")));
        game.Tap("BalloonPackageDialog/ButtonBuy");
        game.Seconds(1);
        Assert.Equal((9000, 490), (game.Player.Gold, game.Player.Diamond));
    }
}
