using Clientproto;
using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Tasks;
using Ostrel.Core.Events;
using Tests.Game.Tasks;
using XlsxConvert.Auto.Uideblocking;
using static Tests.GoodsIds;

namespace Tests.Game.Mystery;

public sealed class JourneyTests
{
    private const string GoToMurmur = "TravelItem2/Button";

    [Fact]
    public void Murmur_Isle_opens_at_level_6_and_keeps_a_board_and_energy_of_its_own_but_shares_the_purse()
    {
        using var game = new WholeGame(new() { Level = 5 });
        game.Tap("ButtonGoTo");
        game.Tap(GoToMurmur);
        game.Seconds(2);
        Assert.Equal((1, "Opens at level 6"), (game.Island.CurrentSceneId, game.TextOf("TravelItem2/LockTextInfo")));
        Assert.True(game.IsShown("TravelItem1/ImageTag") && !game.IsShown("TravelItem1/Button") && !game.IsShown("TravelItem3"));

        game.Restart(saved: state => state.Scene.Level = 6);
        var (home, energy) = (game.State.Scene.ItemList, game.Island.CurrentPower);
        game.TravelTo(2);
        Assert.Equal((1, 1), (game.Island.CurrentLevel, game.Island.CurrentWorker));
        game.Given.Has(ResourceType.Power, 7);
        game.Given.Has(ResourceType.Gold, 777);
        game.MergeThree(Murmur.PaperSheet);
        var murmur = game.State.Scene.ItemList;

        game.TravelTo(1);
        Assert.Equal(home, game.State.Scene.ItemList);
        Assert.Equal((6, energy, 777), (game.Island.CurrentLevel, game.Island.CurrentPower, game.Player.Gold));
        Assert.Null(game.State.Scene.ViceIsland);
        game.RestartOnMurmur();
        Assert.Equal(murmur, game.State.Scene.ItemList);
        Assert.InRange(game.Island.CurrentPower, 7, 8);
    }

    [Fact]
    public void A_level_reached_while_the_islands_are_listed_opens_the_way_there()
    {
        using var game = new WholeGame(new() { Level = 5 });
        game.Tap("ButtonGoTo");
        game.Until(() => game.CanTap(GoToMurmur));
        game.Given.Exp(LevelUtils.GetExpMax(1, 5));
        game.Tap(GoToMurmur);
        game.Until(() => game.Island.CurrentSceneId == SceneDef.MysterySceneId);
        game.UntilIsland();
    }

    /// <summary>The cards of tasks are on the main island only.</summary>
    [Fact]
    public void The_next_task_of_Murmur_Isle_comes_in_a_window()
    {
        using var game = new WholeGame(
            new()
            {
                Level = 6,
                Tasks = true,
                Saved = state => Given.MainTask(state, 13001, progress: 2),
            }
        );
        game.CloseWindows();
        game.TravelTo(2);
        game.MergeThree(MoonBulb);
        game.Dismiss<TaskCompletedDialog>();
        game.Until(game.IsOpen<NewTaskDialog>, 15);
        game.Seconds(1);
        game.SavePicture("tasks/murmur");
        Assert.True(game.Reads("Paper Wishes"));
    }

    [Fact]
    public void What_a_task_gains_on_Murmur_Isle_is_there_after_a_kill()
    {
        const int ShootTask = 13001;
        using var game = new WholeGame(new() { Level = 6, Saved = state => Given.MainTask(state, ShootTask, progress: 2) });
        game.TravelTo(2);
        game.MergeThree(MoonBulb);
        game.CloseWindows();
        game.UntilSaved();
        var (tasks, gold) = (game.State.Scene.MainTask, game.Player.Gold);
        Assert.Equal(3, tasks.Tasks[ShootTask].Progress);
        game.KillAndRestart();
        Assert.Equal((tasks, gold), (game.State.Scene.MainTask, game.Player.Gold));
    }

    [Fact]
    public void Paradise_Bay_is_only_told_of_and_a_closed_festival_island_says_why()
    {
        using var game = new WholeGame(
            Murmur.Reachable.WithRows<Uideblocking_Uideblocking_Record>(row => row.Id == 113, row => row.Condition = 1)
        );
        game.TravelTo(2);
        game.Tap("ButtonGoTo");
        game.Tap("TravelItem3/Button");
        game.Tap("TravelFindDialog/ButtonFind");
        game.Tap("TravelItem4/Button");
        Assert.Equal(game.TextOf("TravelItem4/TextLock"), game.TextOf("NotificationPanel"));
        Assert.Equal(["TravelDialog"], game.Windows);
        Assert.Equal(2, game.Island.CurrentSceneId);
    }

    [Fact]
    public void The_festival_island_counts_down_can_be_reached_and_locks_at_the_end()
    {
        const int WindFestival = 63;
        using var game = new WholeGame(Murmur.Reachable with { Level = 7, Festivals = true });
        game.Given.Exp(LevelUtils.GetExpMax(SceneDef.MainSceneId, 7));
        game.CloseWindows();
        game.TravelTo(4);
        Assert.Equal(WindFestival, game.Island.CurrentScene!.GetIntProperty(ScenePropertyType.ActivityId));
        game.CloseWindows();
        game.TravelTo(2);

        game.Skip(game.Module<ActivityModule>().GetActivityIslandInfo()!.CloseTime - ServerClock.Now - 30);
        game.CloseWindows();
        game.Tap("ButtonGoTo");
        string left = game.TextOf("TravelItem4/TimeInfo");
        game.Until(() => game.TextOf("TravelItem4/TimeInfo") != left, 2);
        game.Until(() => game.IsShown("TravelItem4/ImageLock"), 35, step: .1f);
    }

    [Fact]
    public void A_slow_journey_holds_the_pointer_and_a_second_tap_starts_no_second_one()
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.Mishaps = _ => new() { Delay = TimeSpan.FromSeconds(2) };
        game.Tap("ButtonGoTo");
        game.DoubleTap(GoToMurmur);
        game.Seconds(1);
        Assert.False(game.CanTap("TravelDialog/ButtonClose"));
        Assert.True(game.Module<SceneSwitchModule>().ChangeScene(SceneDef.MainSceneId, 0).IsCompleted);

        game.Until(() => game.Island.CurrentSceneId == 2);
        game.UntilIsland();
        Assert.False(game.Try(() => game.IsShown("LoadingPanel"), 8));
        Assert.Single(game.Commands, ID.GetSceneInfo);
        Assert.True(game.CanTap("ButtonGoTo"));
    }

    [Theory]
    [InlineData(ID.SetData)]
    [InlineData(ID.GetSceneInfo)]
    public void A_failed_request_leaves_the_player_at_home_and_free_to_try_again(ID failing)
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.ExpectError("upload failed");
        game.Mishaps = command => command == failing ? new() { Code = WholeGame.Refused } : null;
        game.Tap("ButtonGoTo");
        game.Tap(GoToMurmur);
        game.Seconds(3);
        Assert.Equal(1, game.Island.CurrentSceneId);
        Assert.Null(game.Island.GetScene(2));

        game.Mishaps = null;
        game.CloseWindows();
        game.TravelTo(2);
    }

    /// <summary>The coin is collected without a tap (as when work ends) while the journey's first upload waits for its answer.</summary>
    [Theory]
    [InlineData(.5, false)] // during the first upload
    [InlineData(1.8, false)] // while the island is fetched
    [InlineData(3.4, true)] // on the loading screen
    [InlineData(20, true)] // after an upload from the other island
    public void A_kill_at_any_moment_of_a_journey_keeps_either_the_coin_or_its_gold(double seconds, bool isCollected)
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.Given.EmptyBoard();
        var coin = game.Given.Item(CopperPenny);
        game.UntilSaved();
        int gold = game.Player.Gold;
        game.Mishaps = _ => new() { Delay = TimeSpan.FromSeconds(1) };
        game.Tap("ButtonGoTo");
        game.Tap(GoToMurmur);
        Assert.True(game.Goods.CollectionResourcesGoods(coin));
        game.Seconds(seconds);

        game.Mishaps = null;
        game.KillAndRestart();
        Assert.Equal((isCollected ? 0 : 1, isCollected), (game.ItemsOf(CopperPenny).Count, game.Player.Gold > gold));
    }

    [Fact]
    public void An_island_is_fetched_once_and_a_festival_island_again_for_another_festival()
    {
        using var game = new WholeGame();
        (int Scene, int Activity, int Fetches)[] journeys =
        [
            (2, 0, 1),
            (1, 0, 1),
            (2, 0, 1),
            (4, 0, 2),
            (1, 0, 2),
            (4, 0, 2),
            (1, 0, 2),
            (4, 63, 3),
        ];
        foreach (var (scene, activity, fetches) in journeys)
        {
            game.Given.OnIsland(scene, activity);
            Assert.Equal(fetches, game.Commands.Count(command => command == ID.GetSceneInfo));
        }
    }

    [Fact]
    public void Twenty_journeys_leave_nothing_behind()
    {
        using var game = new WholeGame(Murmur.Reachable);
        var first = ThereAndBack();
        for (int i = 0; i < 8; i++)
            ThereAndBack();
        var last = ThereAndBack();
        Assert.All(first, held => Assert.True(last[held.Key] <= held.Value, $"{held.Key}: {held.Value} at first, then {last[held.Key]}"));

        Dictionary<string, int> ThereAndBack()
        {
            game.TravelTo(2);
            game.TravelTo(1);
            game.Seconds(5, step: .1f);
            return new()
            {
                ["textures"] = ((HeadlessGraphics)game.World.Graphics).Textures.Count,
                ["objects"] = game.Loop.Scenes.All.SelectMany(scene => scene.Roots).Sum(root => CountObjects(root.Transform)),
                ["timers"] = game.Loop.Timers.Count,
                ["listeners"] = ((EventDispatcher)GameEvents.Dispatcher).GetEventExecutorCount(),
            };
        }

        static int CountObjects(Transform at) => 1 + Enumerable.Range(0, at.ChildCount).Sum(i => CountObjects(at.GetChild(i)));
    }

    [Fact]
    public void The_entry_into_the_game_reaches_the_modules_in_order()
    {
        using var game = new WholeGame(new() { PressesPlay = false });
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
        var heard = new List<EventIdDef>();
        foreach (var id in order)
            GameEvents.Dispatcher.AddEventListener(_ => heard.Add(id), (int)id);
        game.Play();
        Assert.Equal(order, heard);
    }
}
