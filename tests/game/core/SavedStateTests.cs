/*
 * Tests that an upload of island 2 takes AccUseAction from island 1 and the item list from island
 * 2 itself.
 */
using Clientproto;
using Hotfix.Game.Modules;
using Tests.Protocol;

namespace Tests.Game.Core;

public class SavedStateTests
{
    [Fact]
    public void What_belongs_to_the_whole_game_travels_with_the_island_on_the_screen()
    {
        var state = new ReceivedState();
        var main = Filled.Message<Scene>(1);
        var other = Filled.Message<Scene>(2);
        (main.SceneId, other.SceneId) = (1, 2);
        state.AddIsland(main);
        state.AddIsland(other);
        var island = state.ToUpload(2).Scene;
        Assert.Equal((main.AccUseAction, other.ItemList), (island.AccUseAction, island.ItemList));
        // With equal values, the check above could not tell which island supplied them.
        Assert.NotEqual(main.AccUseAction, other.AccUseAction);
    }
}
