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
}
