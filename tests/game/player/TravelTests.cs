using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.State;
using Hotfix.Game.Modules;
using Hotfix.Game.States;

namespace Tests.Game.Player;

public sealed class TravelTests : IDisposable
{
    private readonly Backend _backend = new();
    private readonly PlayedGame _game;
    private readonly List<int> _visited = [];

    public TravelTests()
    {
        _game = new(_backend);
        HotfixApp.Instance().GetGameStateManager().AddState(new Arrival(_visited));
    }

    public void Dispose()
    {
        _game.Dispose();
        _backend.Dispose();
    }

    /// <summary>Stands in for the state that shows an island.</summary>
    private sealed class Arrival(List<int> visited) : SimpleState
    {
        public override GameStateName GetName() => GameStateName.SceneState;

        public override Task Enter(object? context)
        {
            visited.Add(((SceneStateContext)context!).GetSceneId());
            return Task.CompletedTask;
        }
    }

    private void Travel(int sceneId, int activityId = 0)
    {
        _game.Step(.01);
        var travel = HotfixApp.GetModule<SceneSwitchModule>().ChangeScene(sceneId, activityId);
        _game.StepUntil(() => travel.IsCompleted, "The way ends.");
        Assert.True(travel.IsCompletedSuccessfully);
    }

    [Fact]
    public void The_entry_reaches_everybody_in_order()
    {
        Assert.Equal((200, 20, 1), (PlayedGame.Player.Gold, PlayedGame.Player.Diamond, PlayedGame.Scene.CurrentWorker));
        Assert.Equal(PlayedGame.Scene.GetCurrentPowerMax(), PlayedGame.Scene.CurrentPower);

        EventIdDef[] order =
        [
            EventIdDef.EnterGame,
            EventIdDef.LoadScenePriority10,
            EventIdDef.LoadScenePriority20,
            EventIdDef.LoadScenePriority30,
            EventIdDef.LoadScenePriority40,
            EventIdDef.LoadScenePriority50,
            EventIdDef.EnterGameAfter,
        ];
        var heard = Heard.Of(order);
        _game.Step(.01);
        Assert.True(_game.Wait(PlayedGame.Scene.EnterScene(SceneDef.MainSceneId)).Ok);
        Assert.Equal(order.Select(id => $"{id}"), heard.Select(line => line.Split(' ')[0]));
    }

    [Fact]
    public void An_island_is_fetched_once_and_a_festival_island_for_each_festival()
    {
        var loads = Heard.Of(EventIdDef.LoadScenePriority10);
        Travel(SceneDef.MysterySceneId);
        Travel(SceneDef.MainSceneId);
        Travel(SceneDef.MysterySceneId);
        Assert.Single(loads);
        Travel(SceneDef.PirateIslandId);
        Travel(SceneDef.PirateIslandId);
        Assert.Equal(2, loads.Count);
        Travel(SceneDef.PirateIslandId, activityId: 63);
        Assert.Equal(3, loads.Count);
        Assert.All(loads, load => Assert.Contains("FirstLoad = True, EnterGame = False", load));
        Assert.Equal([2, 1, 2, 4, 4, 4], _visited);
        Assert.Equal(6, _backend.Accepted.Count);
    }

    [Fact]
    public void Nobody_leaves_before_the_state_is_saved()
    {
        _backend.Answer = "<html>Welcome to our hotel</html>"u8.ToArray();
        Travel(SceneDef.MysterySceneId);
        Assert.Empty(_visited);
        Assert.Null(PlayedGame.Scene.GetScene(SceneDef.MysterySceneId));
    }
}
