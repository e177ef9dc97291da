using Clientproto;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Tests.Game.Activities;
using Tests.Game.Mystery;
using Tests.Game.Tasks;
using Tests.Players.Monkey;
using XlsxConvert.Auto.GoodsConf;

namespace Tests.Game;

/// <summary>Many people click twice out of habit. That must do what one click does.</summary>
public sealed class DoubleClickTests
{
    /// <summary>Lists with more than one thing to claim: how the game begins, what opens the list, and its first "claim".</summary>
    private static readonly Dictionary<string, (GameOptions Options, Action<WholeGame> Open, string Claim)> _lists = new()
    {
        ["daily tasks"] = (
            new()
            {
                Level = 4,
                Saved = state =>
                {
                    Given.TasksDone(state);
                    TaskPlay.DailyTasks(state, day: 1, (20001, 99), (20003, 99), (20007, 0), (30001, 0));
                },
            },
            game => game.Tap("ButtonTask"),
            "DailyTaskDialog/ButtonRecv"
        ),
        ["goals"] = (new() { Level = 3 }, game => game.Tap("ButtonGameTask"), "GameTaskDialog/TextRecv"),
        ["festival"] = (
            FestivalPlay.With(FestivalPlay.Jubilee, level: 5, progress: 220),
            game => game.Tap("MergeFestival/ImageBG"),
            "AwardsTop/ButtonReceive"
        ),
        ["growth fund"] = (
            FestivalPlay.With(FestivalPlay.Fund, level: 9),
            game =>
            {
                game.Given.Has(ResourceType.Diamond, 500);
                game.Tap("GrowthFund/ImageBG");
                game.Tap("ActivityGrowFundPanel/ButtonDiamond");
            },
            "ActivityGrowFundPanel/ButtonRecv"
        ),
        ["theme tasks"] = (
            Murmur.Reachable,
            game =>
            {
                var tasks = new[] { 51001, 51002 }.Select(id => new Clientproto.Task { Id = id, Progress = 999 });
                game.ArriveWith(
                    new()
                    {
                        ThemeTaskInfo =
                        {
                            [1] = new ThemeTask { ThemeTaskId = 1, TaskList = { tasks } },
                        },
                    }
                );
                game.Given.OpenAreas(2102);
                game.RestartOnMurmur();
                game.PanTo("TaskPopup");
                game.Tap("TaskPopup/PanelBG");
            },
            "ThemeIslandItem_0/Button"
        ),
    };

    public static TheoryData<string> Lists => [.. _lists.Keys];

    [Theory]
    [MemberData(nameof(Lists))]
    public void It_claims_one_entry_of_a_list(string list)
    {
        Assert.Equal(AfterClaim(list, isDouble: false), AfterClaim(list, isDouble: true));
    }

    private static (string Windows, string State) AfterClaim(string list, bool isDouble)
    {
        var (options, open, claim) = _lists[list];
        using var game = new WholeGame(options);
        open(game);
        game.Seconds(1);
        string before = Saved(game);
        var place = game.PointOf(claim);
        game.Tap(place);
        game.Seconds(.2);
        if (isDouble)
            game.Hold(place, WholeGame.Frame);
        else
            game.Seconds(2 * WholeGame.Frame);
        game.Seconds(2);
        Assert.NotEqual(before, Saved(game));
        return (string.Join(' ', game.Windows), Saved(game));
    }

    /// <summary>What an upload would hold, but for its number.</summary>
    private static string Saved(WholeGame game)
    {
        var state = game.State;
        state.MessageID = 0;
        return state.ToString();
    }

    [Theory]
    [InlineData("middle")]
    [InlineData("isle")]
    public void It_opens_what_a_button_of_the_home_screen_opens(string stage)
    {
        using var game = new WholeGame(GameOptions.Everything with { From = SavedGame.Stage(stage) });
        CloseWindows(game);
        var buttons = Targets
            .Controls(game)
            .FindAll(control => control.GetComponentInParent<Button>() != null && control.Path.Contains("HomePage"));
        int opening = 0;
        foreach (var button in buttons.Where(button => button != null && game.CanTap(button)))
        {
            string once = Opened(game, button, game.Tap);
            if (once.Length == 0)
                continue;
            Assert.Equal((button.Name, once), (button.Name, Opened(game, button, game.DoubleTap)));
            opening++;
        }
        Assert.True(opening > 15, $"{opening} buttons");
    }

    [Fact]
    public void It_opens_or_does_what_an_item_answers_to_a_tap()
    {
        using var game = new WholeGame(new() { Level = 12 });
        foreach (var kind in GameTables.All<GoodsConf_Goods_Record>().GroupBy(row => (row.Class, row.GoodType)))
        {
            int goodsId = kind.First().Id;
            Assert.Equal((goodsId, Answer(goodsId, game.Tap)), (goodsId, Answer(goodsId, game.DoubleTap)));
        }

        string Answer(int goodsId, Action<System.Numerics.Vector2> tap)
        {
            CloseWindows(game);
            game.Given.EmptyBoard();
            var item = game.Given.Item(goodsId);
            game.Seconds(1);
            tap(game.Reach(item.Location));
            game.Seconds(2);
            return $"{string.Join(' ', game.Windows.Concat(game.Popups))}, {(game.Item(item.EntityId) == null ? "gone" : "there")}";
        }
    }

    private static string Opened(WholeGame game, SceneObject button, Action<System.Numerics.Vector2> tap)
    {
        tap(game.PointOf(button));
        game.Seconds(2);
        string windows = string.Join(' ', game.Windows);
        CloseWindows(game);
        return windows;
    }

    private static void CloseWindows(WholeGame game)
    {
        do game.Given.WindowsClosed();
        while (game.Try(() => game.Windows.Count > 0, 1, .1f));
    }
}
