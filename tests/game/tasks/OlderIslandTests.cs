using Clientproto;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Tasks;

namespace Tests.Game.Tasks;

/// <summary>Islands that were saved before the game had tasks and an album.</summary>
public sealed class OlderIslandTests
{
    [Fact]
    public void An_older_island_gets_its_tasks_and_its_album_at_the_login_and_only_once()
    {
        using var game = new WholeGame(new() { Level = 7 });
        game.Given.OpenAreas(102, 103, 104);
        game.Given.Item(GoodsIds.Tansy);
        game.Given.Item(GoodsIds.GardenShed);
        int gold = game.Player.Gold;

        game.Restart(saved: Forget);
        game.Until(game.IsOpen<NewTaskDialog>);
        game.Seconds(1);
        game.SavePicture("tasks/older-island");
        game.Dismiss<NewTaskDialog>();
        game.Seconds(4);
        Assert.Equal(4, game.Cards().Count);
        Assert.Equal("0/4", game.TextOf("ButtonTask/TextValue"));

        game.Restart();
        game.Seconds(1);
        Assert.Empty(game.Windows);
        Assert.Equal(gold, game.Player.Gold);
        Assert.Single(game.State.Scene.Orders); // the slot that Tansy brings
        // The first task, the next area, Tansy's welcome and Murmur Isle.
        Assert.Equal([10001, 11004, 12001, 13001], game.Module<MainTaskModule>().GetCurTasksList().Select(task => task.Info.Id).Order());
        int[] goods = [GoodsIds.GardenShed, GoodsIds.Tansy, GoodsIds.GardenGlove, GoodsIds.TheGreatLamp];
        Assert.Equal([true, true, true, false], goods.Select(game.Module<PhotoAlbumModule>().IsMet));
    }

    private static void Forget(SetData state)
    {
        (state.Scene.MainTask, state.Scene.DayTask, state.Scene.GameTaskData) = (null, null, null);
        state.Scene.Handbook.Clear();
    }
}
