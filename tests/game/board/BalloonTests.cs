using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;
using static Tests.GoodsIds;

namespace Tests.Game.Board;

public sealed class BalloonTests
{
    private const int GlassPane = SeaGlass + 2,
        LampLens = SeaGlass + 3,
        Price = 10;
    private const string Balloon = "BalloonPackage/Content",
        Buy = "BalloonPackageDialog/ButtonBuy",
        Close = "BalloonPackageDialog/ButtonClose";

    [Fact]
    public void One_more_is_offered_after_a_merge_and_bought_once()
    {
        using var game = Offer();
        game.SavePicture("balloon");
        game.Tap(Balloon);
        game.Seconds(.6);
        game.SavePicture("balloon-dialog");
        var close = game.PointOf(Close);
        game.DoubleTap(Buy);
        game.Tap(close);
        game.Seconds(1.5);
        Assert.False(game.IsShown(Balloon));
        game.Restart();
        Assert.Equal((2, 20 - Price), (game.ItemsOf(LampLens).Count, game.Player.Diamond));
    }

    [Fact]
    public void On_a_full_board_what_was_bought_waits_in_a_bubble()
    {
        using var game = Offer();
        game.Given.FullBoard();
        game.Tap(Balloon);
        game.Tap(Buy);
        Assert.Equal([LampLens], Assert.Single(game.Module<BubbleModule>().GetAllBubbleData()).GoodsDrop.GetGoodsDropIds());
    }

    [Fact]
    public void A_balloon_waits_for_the_answer_and_unbought_drifts_away_with_its_offer()
    {
        using var game = Offer(new GameOptions().WithFunction(FunctionIdDef.CoinShopBuyEnable, 0));
        game.Given.Has(ResourceType.Diamond, Price - 1);
        game.Tap(Balloon);
        game.Tap(Buy);
        game.Skip(TimeSpan.FromMinutes(20));
        Assert.True(game.IsOpen<BalloonPackageDialog>());
        Assert.True(game.Module<BalloonPackageModule>().IsCheckBuy(LampLens));

        game.Tap(Close);
        game.Drag(game.PointOf(Balloon), new(400, 400));
        game.Skip(TimeSpan.FromMinutes(20));
        Assert.False(game.IsShown(Balloon) || game.Module<BalloonPackageModule>().IsCheckBuy(LampLens));
        Assert.Equal((1, Price - 1), (game.ItemsOf(LampLens).Count, game.Player.Diamond));
    }

    [Fact]
    public void A_tap_beside_the_basket_is_not_for_the_balloon()
    {
        using var game = Offer();
        game.Tap(game.PointOf(Balloon) + new System.Numerics.Vector2(60, -80));
        game.Seconds(1);
        Assert.Empty(game.Windows);
    }

    private static WholeGame Offer(GameOptions? options = null)
    {
        var game = new WholeGame((options ?? new()) with { Level = 10, Saved = Given.TasksDone });
        game.Given.EmptyBoard();
        game.Given.Items(GlassPane, Given.Row[1], Given.Row[2], Given.Row[4]);
        game.Drag(Given.Row[4], Given.Row[2]);
        game.Seconds(3);
        game.Given.WindowsClosed();
        return game;
    }
}
