using System.Numerics;
using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Tasks;
using Platform;
using Tests.Game.Guide;
using XlsxConvert.Auto.TaskConf;

namespace Tests.Game.Tasks;

public sealed class MainTaskTests
{
    private const int Tidy = Given.FirstTaskId,
        Firewood = 10002,
        Shed = 10003,
        HammerTime = 10006,
        Cottage = 1101006,
        Marn = 1176004;

    [Fact]
    public void The_first_task_arrives_after_the_first_lesson()
    {
        using var game = new WholeGame(Pupil.NewPlayer);
        Assert.Empty(OpenTasks(game));
        game.PlayThrough(1);
        game.Until(() => OpenTasks(game) is [Tidy, 11001]);
        while (!game.Try(game.IsOpen<NewTaskDialog>, 3))
            game.Do(game.NextStep());
        game.Dismiss<NewTaskDialog>();
        game.PlayThrough(3);
        game.Seconds(3);
        Assert.Contains("0/3", game.Cards());
        Assert.Equal([Tidy, 11002], OpenTasks(game)); // the area of the lessons has finished its own task
    }

    [Fact]
    public void A_task_counts_on_its_card_pays_once_and_brings_the_next()
    {
        using var game = new WholeGame();
        int gold = game.Player.Gold;
        Assert.Equal(["0/3"], game.Cards());
        game.Merge();
        Assert.Equal(["1/3"], game.Cards());
        Assert.True(game.IsShown("PanelTask/Tag"));
        game.SavePicture("tasks/card");
        game.Seconds(2);
        Assert.False(game.IsShown("PanelTask/Tag"));

        game.Restart();
        Assert.Equal(["1/3"], game.Cards());
        game.Merge(count: 5); // makes two
        game.Seconds(1);
        Assert.Empty(game.Windows); // the merge is seen first
        game.Until(game.IsOpen<TaskCompletedDialog>);
        game.Tap("TaskCompletedDialog/Plate"); // too early
        game.Seconds(1);
        game.SavePicture("tasks/done");
        Assert.Equal(["20", "5"], game.TextsOf("TaskCompletedDialog/RewardsArea"));
        Assert.False(game.IsShown("TaskCompletedDialog/ButtonAd"));
        Assert.Equal((gold + 20, $"{gold}"), (game.Player.Gold, game.TextOf("ResourcesGold")));
        game.Dismiss<TaskCompletedDialog>();

        game.Until(() => game.Reads("Dry Firewood"));
        game.Seconds(.5);
        game.SavePicture("tasks/new");
        Assert.Empty(game.Windows); // the cards of the next tasks do not stop the game
        game.Seconds(2.7);
        game.SavePicture("tasks/flight");
        game.Seconds(2);
        Assert.Equal(["0/6", "0/1"], game.Cards());
        Assert.Equal(1, game.Find("PanelTask/TextCount")!.GetComponentInParent<GameEngine.CanvasGroup>()!.Alpha);
        Assert.Equal($"{gold + 20}", game.TextOf("ResourcesGold"));

        game.Restart();
        game.Merge();
        Assert.Equal(["0/6", "0/1"], game.Cards());
        Assert.Equal(gold + 20, game.Player.Gold);
    }

    [Fact]
    public void A_login_hands_out_what_the_table_has_put_behind_a_finished_task()
    {
        using var game = new WholeGame(new() { Saved = state => Given.MainTask(state, Tidy, 3, isDone: true) });
        Assert.Equal([Firewood, Shed], OpenTasks(game));
    }

    [Fact]
    public void Within_a_minute_after_a_window_the_next_finished_task_shows_only_a_strip()
    {
        using var game = new WholeGame(new() { Saved = state => Given.MainTask(state, Tidy, 2) });
        game.Merge();
        game.Dismiss<TaskCompletedDialog>();
        game.Seconds(6);
        int gold = game.Player.Gold;
        game.Merge(GoodsIds.BrickStack);
        game.Until(() => game.IsShown("TaskCompletedNote"));
        game.Seconds(.5);
        game.SavePicture("tasks/strip");
        Assert.Equal((gold + 30, $"{gold}"), (game.Player.Gold, game.TextOf("ResourcesGold")));
        game.Seconds(4);
        Assert.Equal(($"{gold + 30}", false), (game.TextOf("ResourcesGold"), game.IsShown("TaskCompletedNote")));
        Assert.Empty(game.Windows);
    }

    [Fact]
    public void Find_moves_the_camera_to_what_the_task_needs()
    {
        using var game = new WholeGame(new() { Saved = state => OnlyTask(state, Shed) });
        game.Given.EmptyBoard();
        var stack = game.Given.Item(GoodsIds.BrickStack, Given.Row[0]);
        game.PanTo(new Hotfix.Common.Cell(8, 8));
        var middle = new Vector2(667, 375);
        Assert.True((game.PointOf(stack.Location) - middle).Length() > 300);
        game.Tap("PanelTask/TextCount");
        game.Seconds(.6);
        game.SavePicture("tasks/dialog");
        Assert.Equal(["30", "8"], game.TextsOf("MainTaskDialog/Rewards"));
        game.Tap("ButtonFind");
        game.Seconds(2);
        Assert.Empty(game.Windows);
        Assert.True((game.PointOf(stack.Location) - middle).Length() < 150);
        Assert.True(game.IsShown("Arrow"));
    }

    [Theory]
    [InlineData(10005, GoodsIds.OatSeeds, GoodsIds.BrickStack)] // no oat field yet
    [InlineData(10006, GoodsIds.BrickStack, GoodsIds.OatSeeds)] // no building site yet
    [InlineData(10030, GoodsIds.FarmhouseSite, Cottage)] // a cottage is left over
    [InlineData(10016, GoodsIds.LooseBrick, GoodsIds.GardenShed, GoodsIds.LooseBrick, GoodsIds.LooseBrick)] // one shed makes no hut
    [InlineData(Shed, GoodsIds.DriftwoodPile, GoodsIds.BrickStack, GoodsIds.BrickStack)] // too few to merge, so more are needed
    [InlineData(
        10008,
        GoodsIds.LooseBrick,
        GoodsIds.BrickStack,
        GoodsIds.LooseBrick,
        GoodsIds.LooseBrick,
        GoodsIds.LooseBrick,
        GoodsIds.LooseBrick
    )] // only five count
    [InlineData(10022, GoodsIds.DriftwoodChest, GoodsIds.LuckyBarrel)] // the barrel opens by itself
    [InlineData(10014, GoodsIds.OatSheaf, GoodsIds.TimberFrame, GoodsIds.OatSheaf, GoodsIds.OatSheaf)] // the pantry takes no frame
    public void Find_points_at_what_can_be_done_next(int taskId, int wanted, params int[] others)
    {
        using var game = new WholeGame(new() { Saved = state => OnlyTask(state, taskId) });
        game.Given.EmptyBoard();
        foreach (var (i, other) in others.Index())
            game.Given.Item(other, Given.Row[i + 1]);
        game.Given.Item(wanted, Given.Row[0]);
        game.Tap("PanelTask/TextCount");
        game.Tap("ButtonFind");
        game.Seconds(2);
        float arrow = game.ScreenPoint(game.Find("UIObject/Arrow")!, new(.5f)).X; // it points at no button
        Assert.Contains(game.ItemsOf(wanted), item => Math.Abs(game.PointOf(item.Location).X - arrow) < 20);
    }

    [Fact]
    public void Find_points_at_the_fog_over_what_is_missing()
    {
        const int DownInTheQuarry = 10007;
        using var game = new WholeGame(new() { Saved = state => OnlyTask(state, DownInTheQuarry) });
        int cells = game.Module<BlockModule>().GetBlocks().Count();
        game.Tap("PanelTask/TextCount");
        game.Tap("ButtonFind");
        game.Seconds(2);
        Assert.Equal(cells, game.Module<BlockModule>().GetBlocks().Count()); // else drops would land under the fog
        Assert.True(game.IsShown("UIObject/Arrow"));
        Assert.False(game.IsShown("ShopArrow/Arrow"));
    }

    [Theory]
    [InlineData(GoodsIds.HoneyQuarry)] // it gives chests
    [InlineData(GoodsIds.DriftwoodChest)]
    public void Fog_that_waits_for_an_islander_points_at_what_may_hold_her_keepsakes(int goodsId)
    {
        using var game = new WholeGame(new() { Level = 5 });
        game.Given.OpenAreas(102, 103, 104, 105);
        game.Given.EmptyBoard();
        var place = game.Given.Item(goodsId);
        game.PanTo("Fog-106/Fog");
        game.Tap("Fog-106/Fog");
        game.Seconds(2);
        Assert.InRange(Vector2.Distance(game.PointOf(place.Location), game.ScreenPoint(game.Find("UIObject/Arrow")!, new(.5f))), 0, 150);
    }

    [Fact]
    public void Find_leads_to_the_boats_for_a_task_of_another_island()
    {
        using var game = new WholeGame(new() { Level = 6, Saved = state => OnlyTask(state, 13001) });
        game.Tap("PanelTask/TextCount");
        game.Tap("ButtonFind");
        game.Seconds(1);
        Assert.Equal(["TravelDialog"], game.Windows);
    }

    [Fact]
    public void A_task_that_is_finished_under_its_dialog_closes_it()
    {
        using var game = new WholeGame(new() { Saved = state => OnlyTask(state, HammerTime) });
        game.Given.EmptyBoard();
        game.Tap(game.Given.Item(GoodsIds.ShedSite, Given.Row[1]));
        game.Tap("BuildPopup/ButtonSend");
        game.Tap("PanelTask/TextCount");
        game.Until(game.IsOpen<MainTaskDialog>);
        game.Skip(20);
        game.Until(game.IsOpen<TaskCompletedDialog>);
        Assert.False(game.IsOpen<MainTaskDialog>());
    }

    [Fact]
    public void A_task_without_a_description_shows_its_chain()
    {
        using var game = new WholeGame(With(Shed, row => row.Description = "") with { Saved = state => OnlyTask(state, Shed) });
        game.Tap("PanelTask/TextCount");
        game.Seconds(.6);
        game.SavePicture("tasks/chain");
        Assert.False(game.IsShown("TextDescription"));
        Assert.Equal(game.FindAll("MainTaskDialog/ItemIcon").Count - 1, game.FindAll("MainTaskDialog/ImageArrow").Count);
    }

    [Fact]
    public void A_video_pays_the_reward_again_and_a_skipped_one_does_not()
    {
        using var game = new WholeGame(new() { Level = 3, Saved = state => Given.MainTask(state, Tidy, 2) });
        int gold = game.Player.Gold;
        game.Merge();
        game.Seconds(3);
        game.SavePicture("tasks/done-video");
        game.Tap(new Vector2(200, 500)); // meant for the board
        game.Choice.Video = VideoChoice.Skip;
        game.Tap("TaskCompletedDialog/ButtonAd");
        game.Seconds(1);
        Assert.Equal(gold + 20, game.Player.Gold);
        game.Choice.Video = VideoChoice.Watch;
        game.DoubleTap("TaskCompletedDialog/ButtonAd");
        game.Seconds(4);
        Assert.Equal((gold + 40, $"{gold + 40}"), (game.Player.Gold, game.TextOf("ResourcesGold")));
    }

    [Fact]
    public void The_strip_offers_the_video_too_and_waits_for_its_end()
    {
        using var game = new WholeGame(
            new()
            {
                Level = 3,
                AsksPlayer = true,
                Saved = state => Given.MainTask(state, Tidy, 2),
            }
        );
        game.Merge();
        game.Dismiss<TaskCompletedDialog>();
        game.Seconds(6);
        int gold = game.Player.Gold;
        game.Merge(GoodsIds.BrickStack);
        game.Until(() => game.IsShown("TaskCompletedNote"));
        game.Tap("TaskCompletedNote/ButtonAd"); // too early
        game.Seconds(1);
        game.SavePicture("tasks/strip-video");
        game.DoubleTap("TaskCompletedNote/ButtonAd");
        game.Seconds(4.5);
        Assert.True(game.IsShown("TaskCompletedNote"));
        game.Seconds(3);
        Assert.Equal((gold + 60, $"{gold + 60}"), (game.Player.Gold, game.TextOf("ResourcesGold")));
        Assert.False(game.IsShown("TaskCompletedNote"));
    }

    /// <summary>Its button would lie on those of the window.</summary>
    [Fact]
    public void The_strip_waits_for_an_open_window_and_makes_way_for_a_new_one()
    {
        using var game = new WholeGame(new() { Level = 3, Saved = state => OnlyTask(state, HammerTime) });
        game.Given.EmptyBoard();
        game.Tap(game.Given.Item(GoodsIds.ShedSite, Given.Row[1]));
        game.Tap("BuildPopup/ButtonSend");
        game.Tap("ButtonSetting");
        game.Module<UniversalTriggerModule>().NoteWindow();
        game.Skip(20);
        Assert.False(game.IsShown("TaskCompletedNote"));
        game.Given.WindowsClosed();
        game.Until(() => game.IsShown("TaskCompletedNote"));
        game.Tap("ButtonSetting");
        game.Seconds(.5);
        Assert.False(game.IsShown("TaskCompletedNote"));
    }

    [Fact]
    public void Closing_the_game_at_the_dialog_loses_neither_the_reward_nor_the_next_task()
    {
        using var game = new WholeGame(new() { Saved = state => Given.MainTask(state, Tidy, 2) });
        int gold = game.Player.Gold;
        game.Merge();
        game.Restart();
        Assert.Equal(gold + 20, game.Player.Gold);
        Assert.Equal([Firewood, Shed], OpenTasks(game));
    }

    [Fact]
    public void A_level_that_is_jumped_over_brings_its_task_which_counts_only_on_its_island()
    {
        using var game = new WholeGame(With(13001, row => row.Condition = 0) with { Level = 5, Tasks = true });
        while (game.Island.CurrentLevel == 5)
            game.Given.Exp(3000);
        Assert.True(game.Island.CurrentLevel > 6);
        game.Restart();
        game.Merge();
        Assert.Equal(0, game.CountOf(13001));

        game.Given.OnMurmurIsle();
        game.Given.EmptyBoard();
        game.Given.Items(GoodsIds.MoonBulb, new(-9, -4), new(-9, -3));
        game.Drag(game.Given.Item(GoodsIds.MoonBulb, new(-8, -2)), new(-9, -3));
        game.Restart();
        Assert.Equal((1, 1), (game.CountOf(13001), game.CountOf(Tidy)));
    }

    [Fact]
    public void A_task_that_is_full_when_it_comes_pays_and_its_chain_goes_on()
    {
        var options = With(
            Firewood,
            row =>
                (row.MainType, row.MainCondition, row.Condition, row.Quantity) = (
                    (int)TaskTriggerType.Merge,
                    GoodsIds.BrickArch,
                    GoodsIds.BrickArch,
                    1
                )
        );
        using var game = new WholeGame(options with { Tasks = true });
        int gold = game.Player.Gold;
        game.Merge(GoodsIds.BrickStack);
        Assert.Equal(gold + 20, game.Player.Gold);
        Assert.Equal([Tidy, 11001, 10004, 10005], OpenTasks(game));
    }

    /// <summary>A player in the middle of the chain, and one who has done everything, when the table gets new tasks.</summary>
    [Theory]
    [InlineData(7, new[] { 10010 }, new[] { 10011, 10036 }, new[] { 10010, 10011 })]
    [InlineData(17, new int[0], new[] { 10036, 10037, 10045, 10046 }, new[] { 10036, 10046 })]
    public void Tasks_that_the_table_has_gained_come_at_the_next_login_once(int level, int[] open, int[] unknown, int[] expected)
    {
        using var game = new WholeGame(new() { Level = level });
        game.Given.OpenAreas(102, 103, 104);
        game.Given.Item(GoodsIds.Tansy);
        game.Given.Item(Marn);
        game.Restart(saved: state =>
        {
            Given.TasksDone(state);
            foreach (int taskId in open)
                Given.MainTask(state, taskId);
            foreach (int taskId in unknown)
                state.Scene.MainTask.Tasks.Remove(taskId);
        });
        Assert.Equal(expected, OpenTasks(game).Order());
        game.Restart();
        Assert.Equal(expected, OpenTasks(game).Order());
    }

    [Fact]
    public void An_islander_brings_her_welcome_and_finishes_the_tasks_of_her_keepsakes()
    {
        var options = With(Tidy, row => (row.Type, row.Condition, row.Quantity) = ((int)TaskType.AddGoods, GoodsIds.GardenGlove, 10));
        using var game = new WholeGame(options with { Tasks = true });
        game.Merge(GoodsIds.StrawHat);
        Assert.Equal([Firewood, Shed, 11001, 12001], OpenTasks(game).Order());
    }

    [Fact]
    public void Saved_tasks_that_no_longer_fit_the_table_do_no_harm()
    {
        using var game = new WholeGame(
            new()
            {
                Saved = state =>
                {
                    Given.MainTask(state, 999);
                    Given.MainTask(state, Tidy, progress: 7);
                    TaskPlay.DailyTasks(state, day: 1, (998, 0), (20001, 11), (30001, 0));
                },
            }
        );
        game.Merge();
        Assert.Equal([Firewood, Shed], OpenTasks(game));
        Assert.Equal(2, game.Module<DailyTaskModule>().GetCurrentFinishCount());
    }

    [Fact]
    public void The_pinned_task_stands_first_on_entering_and_new_ones_go_to_the_top()
    {
        using var game = new WholeGame(new() { Tasks = true, Saved = state => Given.MainTask(state, Shed) });
        var tasks = game.Module<MainTaskModule>();
        List<int> shown = [5];
        tasks.AddMainHomeTask(shown, [11001, Firewood, Tidy], isEnterScene: true);
        tasks.AddMainHomeTask(shown, [Shed], isEnterScene: false);
        Assert.Equal([Shed, Tidy, 11001], shown);
    }

    private static GameOptions With(int taskId, Action<TaskConf_task_Record> change) =>
        new GameOptions().WithRows(row => row.Id == taskId, change);

    private static void OnlyTask(Clientproto.SetData state, int taskId)
    {
        Given.TasksDone(state);
        Given.MainTask(state, taskId);
    }

    private static List<int> OpenTasks(WholeGame game) => game.Module<MainTaskModule>().GetCurTasksList().ConvertAll(task => task.Info.Id);
}
