using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.BuyLand;

namespace Tests.Game.Scenes;

public sealed class IsletTests
{
    private const int Islet = 991,
        Price = 60,
        SailorsChest = 1151002;
    private const string Cloud = "Land-991/Fog",
        ForDiamonds = "BuyLandPanel/ButtonBuy_Coin";

    [Fact]
    public void An_islet_is_bought_for_diamonds_once_and_stays_open()
    {
        using var game = new WholeGame();
        game.Seconds(1);
        game.PanTo(Cloud);
        game.SavePicture("islet");
        game.Tap("LandBalloonPackage/Content");
        game.Tap(ForDiamonds);
        game.Seconds(.6);
        game.SavePicture("islet-panel");
        Assert.False(IsOpen(game));
        game.Tap("BuyLandPanel/ButtonCastle");
        game.Seconds(.6);
        game.SavePicture("islet-rewards");
        game.Tap("LandRewardPanel/ButtonClose");

        game.Given.Has(ResourceType.Diamond, 3 * Price);
        game.DoubleTap(ForDiamonds);
        game.Seconds(.7);
        game.SavePicture("islet-opens");
        game.Seconds(3);
        game.SavePicture("islet-open");
        Assert.False(game.IsShown(Cloud) || game.IsOpen<BuyLandPanel>());
        int items = game.Items.Count(item => item.Interactive());
        Assert.True(game.Module<PhotoAlbumModule>().IsMet(SailorsChest));

        game.Restart();
        Assert.Equal((true, false, 2 * Price), (IsOpen(game), game.IsShown(Cloud), game.Player.Diamond));
        Assert.Equal(items, game.Items.Count(item => item.Interactive()));
    }

    [Fact]
    public void Where_the_tables_say_so_it_is_bought_for_money()
    {
        const int Second = 992;
        const string Cloud = "Land-992/Fog";
        using var game = new WholeGame(new GameOptions().WithFunction(FunctionIdDef.IslandBuyUseMoney, 1));
        game.Seconds(1);
        game.PanTo(Cloud);
        game.Tap(game.Board!.BoardCamera.WorldToScreen(game.Find(Cloud)!.Transform.Position - new System.Numerics.Vector3(0, 1, 0)));
        game.DoubleTap("BuyLandPanel/ButtonBuy");
        game.Until(() => IsOpen(game, Second) && !game.IsShown(Cloud) && !game.IsOpen<BuyLandPanel>());
        game.Restart();
        Assert.Equal((true, false, 20), (IsOpen(game, Second), game.IsShown(Cloud), game.Player.Diamond));
    }

    private static bool IsOpen(WholeGame game, int islet = Islet) => game.Module<AreaModule>().GetArea(islet)!.State == AreaState.Activated;

    [Fact]
    public void A_reward_that_is_no_number_is_logged_and_ends_the_list()
    {
        using var game = new WholeGame(new() { PressesPlay = false });
        game.ExpectError("LandContext GetRewards fail!");
        var land = new LandContext(1, "", "", "", 1, 1, 0, 0, 0);

        land.SetRewards("101_2|bad|102_5|x_5|103_1");

        Assert.Equal([(101, 2), (102, 5)], land.GetRewards());
        Assert.Single(game.Errors);
    }
}
