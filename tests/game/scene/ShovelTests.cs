using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Dialogs;
using Hotfix.Game.UI.Home;
using Ostrel.UI;
using Tests.Game.Orders;
using static Tests.GoodsIds;

namespace Tests.Game.Scenes;

public sealed class ShovelTests
{
    private const string Shovel = "ButtonShovel";

    private static WholeGame Beach()
    {
        var game = new WholeGame(new() { Level = 10 });
        game.Given.EmptyBoard();
        return game;
    }

    private static bool IsBack(WholeGame game) => game.Find(Shovel)!.GetComponent<UIButton>()!.Interactable && !game.IsShown("EffShovel");

    [Fact]
    public void The_shovel_asks_then_digs_then_removes()
    {
        using var game = Beach();
        var brick = game.Given.Item(LooseBrick, Given.Row[2]);
        game.Drag(Shovel, brick.Location);
        game.Tap("SimpleDialog/ButtonRed");
        game.Until(() => IsBack(game));
        Assert.Single(game.ItemsOf(LooseBrick));

        game.Drag(Shovel, brick.Location);
        game.Seconds(.6);
        Assert.StartsWith("Loose Brick\n", game.TextOf("SimpleDialog/TextContent"));
        game.SavePicture("shovel-question");
        game.DoubleTap("SimpleDialog/ButtonGreen");
        game.Seconds(1);
        game.SavePicture("shovel-digs");
        game.Given.Refreshed(brick);
        Assert.Null(game.FindPoint(brick.Location));
        Assert.False(IsBack(game));
        game.Until(() => IsBack(game));
        game.Restart();
        Assert.Empty(game.ItemsOf(LooseBrick));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(BeaconTower)]
    public void Where_there_is_nothing_to_remove_the_shovel_goes_back_without_a_question(int goodsId)
    {
        using var game = Beach();
        if (goodsId != 0)
            game.Given.Item(goodsId, Given.Row[2]);
        game.Drag(Shovel, Given.Row[2]);
        Assert.True(IsBack(game));
        Assert.False(game.IsOpen<SimpleDialogPanel>());
    }

    [Theory]
    [InlineData(OatSheaf)]
    [InlineData(StarCrown)]
    [InlineData(Kitchen.BerryTart)]
    public void Items_that_invite_a_tap_go_on_with_it_after_the_shovel_has_gone_back(int goodsId)
    {
        using var game = Beach();
        var clips = game.PictureOf(game.Given.Item(goodsId, Given.Row[1])).GetComponent<Animation>()!;
        game.Seconds(2);
        Assert.True(clips.IsPlaying);
        game.Drag(Shovel, Given.Row[2]);
        game.Seconds(1);
        Assert.True(clips.IsPlaying);
    }

    [Fact]
    public void An_item_that_goes_while_the_question_is_open_does_not_keep_the_shovel()
    {
        using var game = Beach();
        var brick = game.Given.Item(LooseBrick, Given.Row[2]);
        game.Drag(Shovel, brick.Location);
        game.Goods.RemoveSingleGoods(brick, isDirect: true);
        game.Tap("SimpleDialog/ButtonGreen");
        game.Until(() => IsBack(game), 1);
    }

    [Fact]
    public void A_restart_while_the_shovel_digs_finds_the_item_gone()
    {
        using var game = Beach();
        game.Drag(Shovel, game.Given.Item(LooseBrick, Given.Row[2]).Location);
        game.Tap("SimpleDialog/ButtonGreen");
        game.Seconds(.6);
        game.Restart();
        Assert.Empty(game.ItemsOf(LooseBrick));
        Assert.True(IsBack(game));
    }

    [Fact]
    public void A_sale_pays_once_after_its_question_and_what_finds_no_room_waits_in_a_bubble()
    {
        using var game = Beach();
        game.Given.OnMurmurIsle();
        var lily = game.Items.First(item => item.Interactive() && item.Movable());
        (lily.ExchangeResourceRewards, lily.ExchangeDropItems) = ("2_25_0", new([MoonBulb, MoonBulb]));
        game.Given.FullBoard();
        int gold = game.Player.Gold;
        game.Drag("ButtonSell", lily.Location);
        game.Seconds(.6);
        Assert.Contains("Coins x25", game.TextOf("SimpleDialog/TextContent"));
        game.SavePicture("sale-question");
        game.DoubleTap("SimpleDialog/ButtonGreen");
        game.Until(() => game.Item(lily.EntityId) == null);
        game.Restart();
        Assert.Equal(gold + 25, game.Player.Gold);
        var bubble = Assert.Single(game.Module<BubbleModule>().GetBubbleDataBySceneId(Hotfix.Common.Constant.SceneDef.MysterySceneId));
        Assert.Equal([MoonBulb, MoonBulb], bubble.GoodsDrop.GetGoodsDropIds());
    }

    [Fact]
    public void A_tap_on_the_shovel_explains_it()
    {
        using var game = Beach();
        game.Tap(Shovel);
        game.Seconds(.6);
        game.SavePicture("shovel-tip");
        game.DoubleTap("ShovelTipDialog/ButtonOk");
        game.Until(() => !game.IsOpen<ShovelTipDialog>());
    }
}
