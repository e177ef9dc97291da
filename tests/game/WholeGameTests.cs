using Clientproto;
using Hotfix.Common;
using Hotfix.Game.Modules;
using Xunit.Sdk;
using static Tests.GoodsIds;

namespace Tests.Game;

public sealed class WholeGameTests
{
    [Fact]
    public void A_new_player_merges_fells_and_lights_an_area_and_finds_all_of_it_after_a_restart()
    {
        using var game = new WholeGame();
        MergeFirstBricks(game);
        Assert.Equal((0, 3), (game.ItemsOf(LooseBrick).Count, game.ItemsOf(BrickStack).Count));

        var birch = game.ItemsOf(BirchTree).Single();
        game.Tap(birch);
        game.Tap("FellingTreePopup/ButtonFelling");
        game.Tap("WorkerCountDownPopup/ButtonFree");
        game.Tap("GoodsShowDropPopup/PanelBG");

        game.Tap(game.ItemsOf(EmberStick)[0]);
        game.Tap("GoodsCollectConfirmPopup/ButtonSend");
        game.PanTo("KeyPopup");
        game.Tap("KeyPopup/ButtonSend");
        game.Until(() => game.Module<AreaModule>().GetArea(102)!.State == AreaState.Activated);
        var before = game.State.Scene;

        game.Restart();
        Assert.Equal(before.ItemList, game.State.Scene.ItemList);
        Assert.Equal(before.AreaList, game.State.Scene.AreaList);
        Assert.Equal(97, game.Island.CurrentPower);
    }

    [Fact]
    public void The_same_seed_gives_the_same_game()
    {
        Assert.Equal(OpenChest(seed: 5), OpenChest(seed: 5));

        static Scene OpenChest(int seed)
        {
            using var game = new WholeGame(new() { Seed = seed });
            int items = game.Items.Count;
            game.Tap(game.ItemsOf(DriftwoodChest).Single());
            game.Tap("BoxOpenDialog/ButtonGreen");
            game.Until(() => game.Items.Count > items);
            game.UntilSaved();
            return game.Accepted.Scene;
        }
    }

    [Fact]
    public void A_kill_loses_what_was_not_uploaded_and_a_late_answer_takes_game_time()
    {
        using var game = new WholeGame();
        game.UntilSaved();
        MergeFirstBricks(game);
        game.KillAndRestart();
        Assert.Equal(3, game.ItemsOf(LooseBrick).Count);

        game.Mishaps = _ => new() { Delay = TimeSpan.FromSeconds(5) };
        var upload = game.Module<PlayerSyncModule>().SyncImmediately();
        game.Seconds(4);
        Assert.False(upload.IsCompleted);
        Assert.True(game.Await(upload, 2));
    }

    [Fact]
    public void A_tap_on_something_covered_fails_and_names_the_cover()
    {
        using var game = new WholeGame();
        _ = game.Player.ShowMessageBox("In the way");
        game.Seconds(1);
        Assert.Equal(["MessageDialog"], game.Windows);
        Assert.Contains("MessageDialog", Assert.Throws<FailException>(() => game.Tap(game.ItemsOf(LooseBrick)[0])).Message);
    }

    [Fact]
    public void An_item_is_carried_across_the_island()
    {
        using var game = new WholeGame();
        game.Given.OpenAreas(1016);
        var far = game.Module<BlockModule>().GetAreaBlocks(1016).First(block => game.Goods.PlaceableSpaceCheck(block.Coords)).Coords;
        game.Drag(game.ItemsOf(LooseBrick)[0], far);
        Assert.Equal(LooseBrick, game.At(far)?.GoodsId);
    }

    /// <summary>Two of the three bricks lie side by side; the third is dropped on them.</summary>
    private static void MergeFirstBricks(WholeGame game)
    {
        var bricks = game.ItemsOf(LooseBrick);
        var single = bricks.Single(brick => !bricks.Exists(other => Touches(brick.Location, other.Location)));
        game.Drag(single, bricks.First(brick => brick != single).Location);
    }

    private static bool Touches(Cell a, Cell b) => Math.Abs(a.X - b.X) + Math.Abs(a.Y - b.Y) == 1;
}
