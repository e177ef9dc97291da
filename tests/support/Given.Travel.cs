using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests;

public sealed partial class Given
{
    /// <summary>
    /// Travels to an island, ignoring its lock, and waits until it can be played. A restart begins on the main island again.
    /// </summary>
    public void OnIsland(int sceneId, int activityId = 0)
    {
        game.Await(game.Module<SceneSwitchModule>().ChangeScene(sceneId, activityId));
        game.UntilIsland();
        Assert.Equal(sceneId, game.Island.CurrentSceneId);
    }

    public void OnMurmurIsle() => OnIsland(SceneDef.MysterySceneId);
}
