using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests.Game.Tasks;

public sealed class GoalTests
{
    private const int MasterMerger = 40006,
        Polish = 40009;

    [Fact]
    public void A_goal_pays_once_and_makes_room_for_the_one_that_waits_for_it()
    {
        using var game = new WholeGame(new() { Level = 3 });
        var (gold, diamonds) = (game.Player.Gold, game.Player.Diamond);
        Assert.True(game.IsShown("ButtonGameTask/Badge"));
        game.Tap("ButtonGameTask");
        game.Seconds(.6);
        Assert.Null(game.RowOf("Keeper, Third Class"));
        game.TapInRow("Welcome Ashore", "ButtonToFinish");
        game.Seconds(2);
        game.SavePicture("tasks/goals");
        game.TapInRow("Keeper, Third Class", "ButtonToFinish");
        game.Seconds(2);
        game.SavePicture("tasks/goals-bubble");
        Assert.Equal((gold + 100, diamonds + 5), (game.Player.Gold, game.Player.Diamond));
        Assert.Contains("(Reach level 6)", game.TextsOf(game.RowOf("Keeper, Second Class")!));
        game.TapInRow("Keeper, Second Class", "ButtonToFinish");
        game.Seconds(.4);
        Assert.Empty(game.Windows);
        Assert.Equal(BubbleType.SceneBubble, Assert.Single(game.Module<BubbleModule>().GetAllBubbleData()).Type);

        game.Restart(TimeSpan.FromDays(1));
        Assert.Equal([40003, 40005, 40006, 40007, 40008, Polish], game.Module<GameTaskModule>().GetShowTasks().Select(row => row.Id));
    }

    [Fact]
    public void Daily_goals_begin_anew_at_midnight_and_keep_what_is_done_after_it()
    {
        using var game = new WholeGame(new() { Level = 2, Saved = Given.TasksDone });
        var goals = game.Module<GameTaskModule>();
        goals.SetGameTaskProgress(Polish, 19);
        goals.SetGameTaskProgress(MasterMerger, 12);
        int gold = game.Player.Gold;
        for (int day = 1; day <= 2; day++)
        {
            game.Merge();
            game.Tap("ButtonGameTask");
            game.TapInRow("Daily Hello", "ButtonToFinish");
            Assert.Equal((gold + 40 * day, day == 1 ? 20 : 1), (game.Player.Gold, goals.GetGameTaskProgress(Polish)));
            Assert.False(game.RowOf("Daily Hello")!.Find("ButtonToFinish")!.Active);
            game.Tap("GameTaskDialog/ButtonClose");
            game.Skip(TimeSpan.FromDays(day == 1 ? 1 : 31)); // also to the same day of another month
        }
        game.Merge();
        Assert.Equal((1, 12), (goals.GetGameTaskProgress(Polish), goals.GetGameTaskProgress(MasterMerger)));
    }

    [Fact]
    public void The_list_shows_at_the_players_midnight_what_is_left_of_the_old_day()
    {
        using var game = new WholeGame(new() { Level = 8, Saved = Given.TasksDone });
        game.World.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("ten hours ahead", TimeSpan.FromHours(10), "", "");
        game.Given.Has(ResourceType.Power, 100);
        game.Given.Has(ResourceType.Power, 0);
        game.Tap("ButtonGameTask");
        game.TapInRow("Daily Hello", "ButtonToFinish");
        Assert.Contains("Collect", game.TextsOf(game.RowOf("Daily Stroll")!));
        game.Skip(TimeSpan.FromHours(2));
        Assert.Contains("Collect", game.TextsOf(game.RowOf("Daily Hello")!));
        Assert.Contains("Go", game.TextsOf(game.RowOf("Daily Stroll")!));
    }

    [Fact]
    public void What_is_done_between_the_opening_level_and_the_first_look_is_kept()
    {
        using var game = new WholeGame(new() { Saved = Given.TasksDone });
        while (game.Island.CurrentLevel == 1)
            game.Given.Exp(10);
        game.Seconds(3);
        game.Given.WindowsClosed();
        game.Merge();
        game.Restart();
        Assert.Equal(1, game.Module<GameTaskModule>().GetGameTaskProgress(Polish));
    }
}
