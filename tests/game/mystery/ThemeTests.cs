using Clientproto;
using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Mystery;
using Ostrel.UI;
using XlsxConvert.Auto.ViceIsland;
using static Tests.GoodsIds;

namespace Tests.Game.Mystery;

public sealed class ThemeTests
{
    private const int ShootTask = 51001;

    [Fact]
    public void Merges_complete_a_task_whose_points_unlock_rewards_that_are_paid_once()
    {
        using var game = new WholeGame(
            Murmur.Reachable.WithRows<ViceIsland_ThemeTask_Record>(row => row.Id == ShootTask, row => (row.Quantity, row.Gold) = (3, 60))
        );
        game.TravelTo(2);
        Assert.False(game.IsShown("TaskPopup"));
        game.Given.OpenAreas(2102);
        game.MergeThree(MoonBulb);
        game.RestartOnMurmur();
        OpenTasks(game);
        Assert.Equal("1/3", game.TextOf("ThemeIslandItem_0/TextProgress"));
        game.Tap("ThemeSliderItem_0/ButtonSelf"); // not reached yet
        game.Tap("ThemeIslandItem_0/Button");
        game.Until(() => game.Windows.Count == 0 && game.IsShown("Arrow"));

        game.MergeFive(MoonBulb);
        game.Seconds(1);
        Assert.True(game.IsShown("TaskPopup/RedPoint"));
        game.PanTo("Artwork-11002");
        game.Tap("Artwork-11002/ImageArt");
        game.DoubleTap("ThemeIslandItem_0/Button");
        game.Until(() => game.TextOf("CurrentScore") == "60");
        Assert.True(game.IsShown("ThemeIslandItem_3/Finished"));
        var (gold, power) = (game.Player.Gold, game.Island.CurrentPower);
        for (int stage = 0; stage < 3; stage++)
            game.DoubleTap($"ThemeSliderItem_{stage}/ButtonSelf");
        Assert.Equal((gold + 100, power + 20), (game.Player.Gold, game.Island.CurrentPower));

        game.RestartOnMurmur(); // while the chests still fly to their bubble
        Assert.Equal(
            [Murmur.MistChest, Murmur.MistChest],
            game.Module<BubbleModule>().GetAllBubbleData().Single().GoodsDrop.GetGoodsDropIds()
        );
        Assert.False(game.IsShown("TaskPopup/RedPoint"));
        Assert.Equal([10, 30, 60], game.State.Scene.ViceIsland.ThemeTaskInfo[1].PointReward);
    }

    [Fact]
    public void A_saved_record_survives_tables_that_have_changed()
    {
        var saved = new ViceIsland
        {
            ThemeTaskInfo =
            {
                [1] = new ThemeTask
                {
                    ThemeTaskId = 1,
                    Point = 35,
                    PointReward = { 60 },
                    TaskList =
                    {
                        new Clientproto.Task { Id = 999, Progress = 1 },
                        new Clientproto.Task { Id = 51001, Status = true },
                        new Clientproto.Task { Id = 51002, Progress = 10 },
                        new Clientproto.Task { Id = 51004, Progress = 5 },
                    },
                },
                [9] = new ThemeTask { ThemeTaskId = 9, Point = 4 },
            },
        };
        using var game = new WholeGame(
            Murmur.Reachable.WithRows<ViceIsland_ThemeTaskAward_Record>(row => row.ThemeTaskID == 2, row => row.ThemeTaskID = 7)
        );
        game.ArriveWith(saved);

        var themes = game.Module<ThemeTaskModule>();
        Assert.Equal([51004, 51002, 51003, 51001], themes.GetSortThemeTaskInfo(1, out _).Select(task => task.ThemeTaskConfig.Id));
        Assert.Equal([TaskState.Available, TaskState.Available, TaskState.Received], themes.GetAwardList(1).Select(reward => reward.State));
        Assert.Equal([true, false, false, false], new[] { 1, 2, 7, 8 }.Select(themes.CheckHasAvailableTask));
        Assert.Equal(4, game.State.Scene.ViceIsland.ThemeTaskInfo[9].Point);
    }

    [Fact]
    public void Merges_on_another_island_do_not_count()
    {
        using var game = new WholeGame(
            Murmur.Reachable.WithRows<ViceIsland_ThemeTask_Record>(row => row.Id == ShootTask, row => row.Condition = 0)
        );
        game.Given.OnMurmurIsle();
        game.Given.EmptyBoard();
        game.MergeThree(Murmur.PaperSheet);
        game.Given.OnIsland(SceneDef.MainSceneId);
        game.Given.EmptyBoard();
        game.Given.Items(LooseBrick, Given.Row[..3]);
        game.Drag(Given.Row[0], Given.Row[1]);
        Assert.Single(game.ItemsOf(BrickStack));
        Assert.Equal(1, game.Module<ThemeTaskModule>().GetThemeTaskInfo(ShootTask)!.Progress);
    }

    [Fact]
    public void Lit_areas_unlock_titles_which_pay_once_and_can_be_worn()
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.TravelTo(2);
        string plain = HeadIcon(game);
        Assert.False(game.IsShown("Head/Badge"));
        game.Tap("Head/Icon");
        game.Tap("UnActivateObj");
        game.Until(() => game.IsShown("TipDialog"));
        game.Tap("TitlePanel/ButtonClose");

        foreach (int areaId in Enumerable.Range(2102, 8))
            game.Module<AreaModule>().ActiveArea(areaId);
        game.CloseWindows();
        var (diamonds, power) = (game.Player.Diamond, game.Island.CurrentPower);
        game.Until(() => game.IsShown("Head/Badge"));
        game.Tap("Head/Icon");
        for (int tab = 0; tab < 3; tab++)
        {
            game.Tap($"TitlePageItem_{tab}");
            game.Tap("ActivateObj");
        }
        game.DoubleTap("WearObj");
        game.Tap("TitlePageItem_3");
        Assert.True(game.IsShown("UnActivateObj") && game.IsShown("Add2") && game.IsShown("TitlePageItem_2/Worn"));
        game.Tap("TitlePanel/ButtonClose");
        game.Until(() => !game.IsOpen<TitlePanel>());
        Assert.False(game.IsShown("Head/Badge"));
        Assert.Equal((diamonds + 45, power + 30), (game.Player.Diamond, game.Island.CurrentPower));
        var bubble = game.Module<BubbleModule>().GetAllBubbleData().Single();
        Assert.Equal((BubbleType.SceneBubble, 3), (bubble.Type, bubble.GoodsDrop.GetDropCount()));

        game.RestartOnMurmur();
        Assert.Equal([1, 2, 3], game.State.Scene.ViceIsland.ThemeList);
        Assert.NotEqual(plain, HeadIcon(game));
        game.Tap("Head/Icon");
        game.Tap("TitlePageItem_2");
        game.Tap("CancelWearObj");
        Assert.True(game.IsShown("WearObj") && !game.IsShown("Worn"));
        Assert.Equal(plain, HeadIcon(game));
    }

    [Fact]
    public void A_theme_whose_last_area_opened_just_before_a_journey_is_unlocked_on_return()
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.Given.OnMurmurIsle();
        game.Given.OpenAreas(2108, 2109); // without the event, as when a journey has cancelled its trigger
        game.Given.OnIsland(SceneDef.MainSceneId);
        game.Given.OnMurmurIsle();
        Assert.True(game.Module<TitleModule>().CanShowBadge(3));
    }

    private static string HeadIcon(WholeGame game) => game.Find("Head/Icon")!.GetComponent<UIImage>()!.Sprite!.Path;

    private static void OpenTasks(WholeGame game)
    {
        game.PanTo("TaskPopup");
        game.Tap("TaskPopup/PanelBG");
    }
}
