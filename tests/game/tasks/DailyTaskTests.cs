using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Tasks;
using Platform;
using XlsxConvert.Auto.TaskConf;

namespace Tests.Game.Tasks;

public sealed class DailyTaskTests
{
    private const int Merges = 20001,
        Fives = 20003,
        SticksTogether = 20006,
        Boxes = 20007,
        AllClear = 30001;
    private const string Prize = "All of today's tasks";

    private static readonly GameOptions _withVideos = Today((Merges, 0), (Fives, 0), (Boxes, 0), (AllClear, 0))
        .WithFunction(FunctionIdDef.DailyTaskAdOpen, 1);

    [Fact]
    public void Tasks_are_drawn_at_their_level_and_are_the_same_after_a_restart()
    {
        using var game = new WholeGame(new() { Level = 3 });
        var tasks = game.Module<DailyTaskModule>();
        Assert.Equal(0, tasks.GetCurrentTaskCount());
        LevelUp(game);
        var drawn = tasks.GetCurrentList();
        Assert.Equal(4, drawn.DistinctBy(task => task.Info.Type).Count());
        game.Restart(TimeSpan.FromHours(1));
        Assert.Equal(drawn, game.Module<DailyTaskModule>().GetCurrentList());
        Assert.Equal("0/4", game.TextOf("ButtonTask/TextValue"));
        game.Tap("ButtonTask");
        Assert.StartsWith("22:59:", game.TextOf("TextTime1"));
        game.Tap("ButtonHelp");
        game.Seconds(.6);
        game.SavePicture("tasks/daily-help");
        game.Tap("DailyTaskHelpDialog/ButtonToFinish");
        game.Seconds(1.1);
        Assert.Equal([nameof(DailyTaskDialog)], game.Windows);
    }

    [Fact]
    public void A_day_is_finished_and_claimed_once_and_the_next_begins_in_the_open_window()
    {
        using var game = new WholeGame(Today((Merges, 11), (Fives, 2), (Boxes, 3), (AllClear, 1)));
        var (gold, diamonds) = (game.Player.Gold, game.Player.Diamond);
        game.Merge();
        Assert.Equal("2/4", game.TextOf("ButtonTask/TextValue"));
        game.Tap("ButtonTask");
        game.Seconds(.6);
        game.SavePicture("tasks/daily");
        game.DoubleTap(game.PointOf(game.RowOf("Twelve Neat Merges")!.Find("ButtonRecv")!));
        Assert.Equal((gold + 80, diamonds), (game.Player.Gold, game.Player.Diamond));
        game.TapInRow("High Fives", "PanelToFinish/ButtonToFinish");
        game.Seconds(.4);
        Assert.Empty(game.Windows);

        game.Merge(count: 5);
        game.Restart();
        int exp = game.Island.CurrentExp;
        game.Tap("ButtonTask");
        game.TapInRow(Prize, "ButtonRecv");
        game.Seconds(2);
        game.SavePicture("tasks/daily-prize");
        Assert.Equal((gold + 80, diamonds + 1, exp + 25), (game.Player.Gold, game.Player.Diamond, game.Island.CurrentExp));
        Assert.True(game.IsShown("TimeArea"));

        game.Skip(TimeSpan.FromHours(24));
        game.SavePicture("tasks/daily-second");
        Assert.Equal(2, game.Module<DailyTaskModule>().GetCurrentDay());
        Assert.True(game.CanTap("DailyTaskDialog/ButtonToFinish"));
        game.Tap("DailyTaskDialog/ButtonClose");
        var prize = Assert.Single(game.Module<BubbleModule>().GetAllBubbleData());
        Assert.Equal(BubbleType.SceneBubble, prize.Type);
        Assert.Equal([GoodsIds.DriftwoodChest, GoodsIds.DriftwoodChest], prize.GoodsDrop.GetGoodsDropIds());
    }

    [Theory]
    [InlineData(3, GoodsIds.BirchTree, GoodsIds.Twig)]
    [InlineData(2, GoodsIds.BirchTree, GoodsIds.BirchTree)] // too few to merge, so more are needed
    [InlineData(0, GoodsIds.BayPine, GoodsIds.BayPine)]
    public void Twigs_are_looked_for_on_the_board_then_in_trees_and_only_then_in_the_quarry(int twigs, int tree, int wanted)
    {
        using var game = new WholeGame(Today((SticksTogether, 0), (AllClear, 0)));
        game.Given.EmptyBoard();
        game.Given.Item(GoodsIds.HoneyQuarry, new(-7, -2));
        game.Given.Item(tree, Given.Row[5]);
        game.Given.Items(GoodsIds.Twig, Given.Row[..twigs]);
        game.Tap("ButtonTask");
        game.TapInRow("Stick Together", "PanelToFinish/ButtonToFinish");
        game.Seconds(2);
        float arrow = game.ScreenPoint(game.Find("UIObject/Arrow")!, new(.5f)).X;
        Assert.Contains(game.ItemsOf(wanted), item => Math.Abs(game.PointOf(item.Location).X - arrow) < 20);
    }

    [Fact]
    public void Experience_for_a_daily_task_grows_with_what_a_level_takes()
    {
        using var game = new WholeGame(Today((Fives, 3), (AllClear, 1)) with { Level = 17 });
        game.Tap("ButtonTask");
        game.TapInRow("High Fives", "ButtonRecv");
        Assert.Equal(25 * 6800 / 200, game.Island.CurrentExp);
    }

    [Theory]
    [InlineData(1, false, 1)]
    [InlineData(1, true, 2)]
    [InlineData(5, true, 1)]
    public void Days_that_pass_while_the_game_is_closed_move_the_round_by_one_at_most(int day, bool isClaimed, int nextDay)
    {
        using var game = new WholeGame(Today((Merges, 5), (AllClear, 0)));
        game.Restart(
            TimeSpan.FromDays(2.5),
            state =>
            {
                state.Scene.DayTask.Day = day;
                foreach (var task in state.Scene.DayTask.Tasks.Values)
                    task.Status = isClaimed;
            }
        );
        var tasks = game.Module<DailyTaskModule>();
        Assert.Equal(nextDay, tasks.GetCurrentDay());
        Assert.InRange(tasks.GetTimeDown(), 43200 - 60, 43200);
        Assert.Equal([0, 0, 0, 0], tasks.GetCurrentList().Select(task => task.Count));
    }

    [Theory]
    [InlineData(20099, 3, 2)] // a task that the table no longer has was done
    [InlineData(20002, 5, 0)] // a task asks for less than when it was saved
    public void A_day_that_began_with_other_tables_can_be_finished(int changedTask, int progress, int doneWhenSaved)
    {
        using var game = new WholeGame(Today((Merges, 12), (changedTask, progress), (Fives, 0), (AllClear, doneWhenSaved)));
        var tasks = game.Module<DailyTaskModule>();
        Assert.Equal(TaskState.UnClaimable, tasks.GetCurrentTasks()[AllClear].State);
        tasks.CompleteTask(Fives);
        Assert.All(tasks.GetCurrentList(), task => Assert.Equal(TaskState.Available, task.State));
    }

    [Fact]
    public void A_video_finishes_a_task_which_counts_once_for_the_day()
    {
        using var game = new WholeGame(_withVideos);
        var tasks = game.Module<DailyTaskModule>();
        int gold = game.Player.Gold;
        game.Tap("ButtonTask");
        foreach (var answer in new[] { VideoChoice.Skip, VideoChoice.Watch })
        {
            Assert.Equal(gold, game.Player.Gold);
            game.Choice.Video = answer;
            game.TapInRow("Twelve Neat Merges", "PanelToFinish/ButtonAd");
            game.Seconds(1);
        }
        Assert.Equal(gold + 80, game.Player.Gold);
        tasks.CompleteTask(Merges); // as when work on the board finishes the task during its video
        Assert.Equal((TaskState.Received, 1), (tasks.GetCurrentTasks()[Merges].State, tasks.GetCurrentTasks()[AllClear].Count));
    }

    [Theory]
    [InlineData(Merges)]
    [InlineData(0)]
    public void A_video_pays_although_the_day_changes_while_it_runs(int taskOfTheNextDay)
    {
        using var game = new WholeGame(_withVideos with { AsksPlayer = true });
        int gold = game.Player.Gold;
        game.Tap("ButtonTask");
        game.TapInRow("Twelve Neat Merges", "PanelToFinish/ButtonAd");
        game.Seconds(.5);
        var tasks = game.Module<DailyTaskModule>();
        do tasks.UpdateAndGetRandomTasks(2);
        while (tasks.GetCurrentTasks().ContainsKey(Merges) != (taskOfTheNextDay == Merges));
        game.Seconds(7);
        Assert.Equal(gold + 80, game.Player.Gold);
    }

    [Fact]
    public void With_too_few_types_the_day_asks_for_those_there_are()
    {
        using var game = new WholeGame(
            new GameOptions { Level = 3 }.WithRows<TaskConf_task_Record>(row => row.Kind == 2, row => row.Type = 1)
        );
        LevelUp(game);
        var tasks = game.Module<DailyTaskModule>();
        tasks.CompleteTask(tasks.GetCurrentList()[0].Info.Id);
        Assert.Equal([TaskState.Available, TaskState.Available], tasks.GetCurrentList().Select(task => task.State));
    }

    [Fact]
    public void Without_a_length_of_the_day_the_tasks_stay_closed()
    {
        using var game = new WholeGame(new GameOptions { Level = 3 }.WithFunction(FunctionIdDef.DailyTaskTime, "soon"));
        game.ExpectError("Daily tasks stay closed");
        LevelUp(game);
        game.Seconds(2);
        Assert.Equal(0, game.Module<DailyTaskModule>().GetCurrentDay());
    }

    private static GameOptions Today(params (int Id, int Progress)[] tasks) =>
        new()
        {
            Level = 4,
            Saved = state =>
            {
                Given.TasksDone(state);
                TaskPlay.DailyTasks(state, day: 1, tasks);
            },
        };

    private static void LevelUp(WholeGame game)
    {
        for (int level = game.Island.CurrentLevel; game.Island.CurrentLevel == level; )
            game.Given.Exp(20);
    }
}
