using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Mystery;
using static Tests.GoodsIds;

namespace Tests.Game.Mystery;

public sealed class PolishingTests
{
    private const string Asking = "MaintainArtPopup/PanelBG";
    private const string Prize = "HomeMaintenanceRewardButton";

    [Fact]
    public void Kits_polish_treasures_once_an_hour_and_the_points_bring_a_chest()
    {
        using var game = new WholeGame(Murmur.Reachable.WithFunction(FunctionIdDef.MaintainScoreMax, 3));
        game.TravelTo(2);
        Assert.False(game.IsShown(Asking));
        CollectKits(game, 3);
        game.DoubleTap(Asking);
        game.Seconds(2);
        Assert.Equal(("2/3", "2"), Corner(game));
        game.DoubleTap(Prize);
        game.Tap("ArtGoodsMaintainTipsDialog/ButtonOk");
        game.Until(() => !game.IsOpen<ArtGoodsMaintainTipsDialog>());

        game.RestartOnMurmur();
        Assert.Equal(("2/3", "2"), Corner(game));
        Assert.False(game.IsShown(Asking));
        game.Skip(TimeSpan.FromHours(1));
        game.CloseWindows();
        game.Until(() => game.IsShown(Asking));
        game.Tap(game.ItemsOf(StarGlobe).Single());
        game.Until(() => game.IsShown("ScoreFullEffect"));
        Assert.Equal(("3/3", "1"), Corner(game));

        game.Tap(Prize);
        Assert.Equal(2, game.ItemsOf(Murmur.MistChest).Count);
        Assert.Equal(("1/3", "1"), Corner(game));
    }

    [Fact]
    public void No_more_treasures_ask_than_there_are_kits_and_never_more_than_three()
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.Given.OnMurmurIsle();
        game.Goods.FindNearBySpace(Murmur.Row[0], 4, out var cells);
        game.Given.Items(SkyLantern, cells);
        CollectKits(game, 2);
        Assert.Equal(2, game.FindAll(Asking).Count);
        CollectKits(game, 2);
        Assert.Equal(3, game.FindAll(Asking).Count);

        game.Given.OnIsland(SceneDef.MainSceneId);
        game.Given.OnMurmurIsle();
        Assert.Equal(3, game.FindAll(Asking).Count);
    }

    [Fact]
    public void A_prize_without_room_comes_in_a_bubble()
    {
        using var game = new WholeGame(Murmur.Reachable.WithFunction(FunctionIdDef.MaintainScoreMax, 2));
        game.Given.OnMurmurIsle();
        CollectKits(game, 1);
        game.Tap(Asking);
        game.Goods.FindNearBySpace(Murmur.Row[0], 1000, out var cells);
        game.Given.Items(SkyLantern, cells);
        game.Seconds(2);
        game.Tap(Prize);
        Assert.Equal([Murmur.MistChest], game.Module<BubbleModule>().GetAllBubbleData().Single().GoodsDrop.GetGoodsDropIds());
        Assert.Equal(("0/2", "0"), Corner(game));
    }

    [Fact]
    public void A_maximum_of_0_gives_no_prize()
    {
        using var game = new WholeGame(Murmur.Reachable.WithFunction(FunctionIdDef.MaintainScoreMax, 0));
        game.Given.OnMurmurIsle();
        Assert.False(game.IsShown("ScoreFullEffect"));
        Assert.Equal(0, game.Find("ImageScoreFillBg/ImageFill")!.Rect!.Size.X);
        game.Tap(Prize);
        Assert.Single(game.ItemsOf(Murmur.MistChest));
    }

    private static (string Score, string Kits) Corner(WholeGame game) => (game.TextOf("TextScore"), game.TextOf("TextMaterialCount"));

    private static void CollectKits(WholeGame game, int count)
    {
        for (int i = 0; i < count; i++)
        {
            game.Tap(game.Given.Item(PolishingKit, new(-9, -4)));
            game.Seconds(1);
        }
    }
}
