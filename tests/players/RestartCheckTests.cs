using Hotfix.Game.Modules;

namespace Tests.Players;

public sealed class RestartCheckTests
{
    [Fact]
    public void Work_that_begins_in_the_second_of_closing_is_found_as_it_was_left()
    {
        using var game = new WholeGame(new() { Level = 6 });
        game.Given.EmptyBoard();
        var birch = game.Given.Item(GoodsIds.BirchTree, Given.Row[0]);
        game.UntilSaved(); // the game's clock is now that of the server, to the second
        Assert.True(game.Module<SceneModule>().UseWorker(birch.EntityId));
        game.Goods.FellingResourcesTree(birch);
        var check = new RestartCheck(game);
        game.Close();
        check.StartAgain(TimeSpan.Zero);
    }
}
