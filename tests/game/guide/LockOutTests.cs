using System.Numerics;
using Clientproto;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using Tests.Game.Mystery;
using Tests.Game.Orders;
using XlsxConvert.Auto.GuideConf;

namespace Tests.Game.Guide;

/// <summary>Whatever the player, the server or the tables do, a lesson goes on or begins again, and saving resumes.</summary>
public sealed class LockOutTests
{
    private const int OrderLesson = 5,
        MurmurLesson = 11;

    public static TheoryData<int> Lessons => [1, 2, 3, 4, 5, 6, 7, 8, MurmurLesson];

    [Theory]
    [MemberData(nameof(Lessons))]
    public void Wrong_moves_and_a_kill_at_every_step_do_not_stop_a_lesson(int lesson)
    {
        using var game = Begin(lesson);
        game.NextStep();
        string board = Describe(game);
        foreach (int stepId in GuideUtils.GetAllGuideStep(lesson).Select(step => step.StepId))
        {
            var step = game.PlayUntil(lesson, stepId);
            Blunder(game, step);
            Assert.Same(step, game.ShownStep());
            game.Kill();
            game.Restart();
            GoToIslandOf(game, lesson);
            Assert.Equal(1, game.NextStep().StepId);
            Assert.Equal(board, Describe(game));
        }
        while (!game.Try(() => game.Knows(lesson), 1.5))
        {
            var step = game.NextStep();
            Blunder(game, step);
            game.Do(step);
        }
        AssertSavingGoesOn(game, lesson);
    }

    [Theory]
    [MemberData(nameof(Lessons))]
    public void An_end_that_cannot_be_saved_is_announced_after_a_later_upload(int lesson)
    {
        using var game = Begin(lesson);
        var announced = new List<object?>();
        GameEvents.Dispatcher.AddEventListener(e => announced.Add(e.GetContext()), (int)EventIdDef.CompleteGuideGroup);
        game.NextStep();
        game.FailUploads();
        game.PlayThrough(lesson);
        game.Seconds(12, step: .1f);
        Assert.Empty(announced);
        Assert.False(game.IsShown("GuideHelpMask"));

        game.Mishaps = null;
        game.Until(() => announced.Count > 0, 11, step: .1f);
        Assert.Equal([lesson], announced);
        AssertSavingGoesOn(game, lesson);
    }

    [Fact]
    public void An_end_that_was_saved_but_not_announced_starts_its_follower_after_a_restart()
    {
        using var game = new WholeGame(
            Pupil.NewPlayer with
            {
                Saved = state =>
                {
                    state.GuideIds[1] = true;
                    state.CurGuideIds.Add(1);
                },
            }
        );
        Assert.Equal(2, game.NextStep().GroupId);
    }

    [Fact]
    public void A_server_that_does_not_answer_holds_a_lesson_up_only_briefly()
    {
        using var game = new WholeGame(Pupil.NewPlayer with { PressesPlay = false });
        game.Mishaps = command => command == ID.SetData ? new() { Delay = TimeSpan.FromSeconds(25) } : null;
        game.Play();
        game.Until(() => game.ShownStep() != null, 3);
    }

    [Fact]
    public void Closing_the_window_in_a_lesson_closes_it_and_saves_no_half_lesson()
    {
        using var game = new WholeGame(Pupil.NewPlayer);
        foreach (int stepId in (int[])[1, 3, 4])
        {
            game.PlayUntil(1, stepId);
            game.Seconds(11, step: .1f);
            game.Restart();
            Assert.False(game.Knows(1));
            Assert.Equal(3, game.ItemsOf(GoodsIds.LooseBrick).Count);
        }
    }

    [Fact]
    public void Steps_whose_items_are_gone_are_left_out()
    {
        using var game = new WholeGame(Pupil.Before(1, 2));
        game.Given.EmptyBoard();
        game.Module<GuideModule>().InstantlySaveGroup(1);
        game.PlayThrough(1);
        game.Do(game.PlayUntil(2, 1));
        game.Until(() => game.Knows(2));
        AssertSavingGoesOn(game, 2);
    }

    [Fact]
    public void A_step_whose_cell_holds_another_item_is_left_out()
    {
        using var game = new WholeGame(Pupil.At(2));
        game.Given.Item(GoodsIds.LooseBrick, new(-4, 0));
        game.Given.Has(ResourceType.Key, 1);
        game.Do(game.PlayUntil(2, 1));
        Assert.Equal(3, game.NextStep().StepId);
    }

    [Fact]
    public void Leaving_the_island_ends_a_lesson_until_the_next_visit()
    {
        using var game = new WholeGame(Pupil.At(2) with { Level = 6 });
        game.PlayUntil(2, 2);
        game.Given.OnMurmurIsle();
        Assert.False(game.Module<GuideModule>().IsGuiding());
        Assert.False(game.Module<BlockModule>().IsBanPlaceBlock(new(-5, 0)));
        game.UntilSaved();
        game.CloseWindows();
        game.TravelTo(SceneDef.MainSceneId);
        Assert.Equal((2, 1), game.NextStep() is var step ? (step.GroupId, step.StepId) : default);
    }

    [Fact]
    public void A_lesson_that_was_still_queued_when_its_island_was_left_does_not_run_on_another()
    {
        using var game = new WholeGame(Pupil.Before(11));
        GameEvents.Dispatch(EventIdDef.RunGuideGroup, 11);
        game.Seconds(2);
        Assert.Empty(game.Windows);
    }

    /// <summary>The board check fails, so the lesson is left out; its hidden item shows and its follower starts all the same.</summary>
    [Fact]
    public void A_lesson_that_does_not_fit_the_board_gives_way_to_the_next()
    {
        using var game = new WholeGame(
            Pupil.NewPlayer.WithRows<GuideConf_GuideGroup_Record>(
                row => row.GroupId == 1,
                row => (row.Coordinate, row.Goods, row.HideGoodsViewGrid) = ("-5_0", GoodsIds.Twig, "-4_0")
            )
        );
        game.PlayThrough(2);
        Assert.Equal(GoodsIds.LooseBrick, game.At(new(-6, -1))?.GoodsId);
        Assert.Equal(AreaState.Activated, game.Module<AreaModule>().GetArea(102)!.State);
    }

    [Theory]
    [InlineData(1, 2, "StepType", 9, "引导类型未处理")]
    [InlineData(1, 2, "StepFinishConditionType", 0, "has no condition")]
    [InlineData(1, 2, "CalibrationParameters", "3_0", "触发器结束类型未处理")]
    [InlineData(1, 2, "CalibrationParameters", "1", "Param count != 2")]
    [InlineData(1, 2, "TalkPosition", 7, "TalkPosition")]
    [InlineData(1, 1, "CommonParams", "999", "999")]
    [InlineData(1, 4, "TalkType", 5, "talkType")]
    [InlineData(1, 4, "TalkParam", "1_x", "物品参数配置错误")]
    [InlineData(2, 3, "Direction", 9, "Direction")]
    [InlineData(2, 1, "StepType", 5, "Textures/")] // a hole without a picture
    public void A_broken_row_is_logged_and_the_lesson_goes_on(int lesson, int stepId, string column, object value, string error)
    {
        using var game = new WholeGame(
            Pupil
                .At(lesson)
                .WithRows<GuideConf_GuideStep_Record>(
                    row => (row.GroupId, row.StepId) == (lesson, stepId),
                    row => row.GetType().GetProperty(column)!.SetValue(row, value)
                )
        );
        game.ExpectError("");
        game.PlayThrough(lesson);
        Assert.Contains(game.Errors, line => line.Contains(error));
        AssertSavingGoesOn(game, lesson);
        Assert.False(game.IsShown("WaitingPanel") || game.IsShown("GuideHelpMask"));
    }

    [Fact]
    public void After_an_exception_saving_resumes_and_the_lesson_comes_again_at_the_next_start()
    {
        using var game = new WholeGame(Pupil.NewPlayer with { Services = services => services with { Analytics = new FailsAt("1_3") } });
        game.ExpectError(nameof(FailsAt));
        game.PlayUntil(1, 2);
        game.AddBubble();
        game.Do(game.ShownStep()!);
        game.UntilSaved();
        Assert.True(game.ShowsBubble());
        Assert.Equal([1], game.Accepted.CurGuideIds);
        Assert.False(game.Knows(1) || game.IsShown("GuideHelpMask"));

        game.Options = Pupil.NewPlayer;
        game.Restart();
        game.PlayThrough(1); // without the first merge, which is made already
        Assert.Single(game.ItemsOf(GoodsIds.BrickArch));
    }

    private static WholeGame Begin(int lesson, [System.Runtime.CompilerServices.CallerMemberName] string testName = "")
    {
        var options =
            lesson == OrderLesson ? Pupil.ReadyToCook
            : lesson == MurmurLesson ? Pupil.Before(lesson)
            : Pupil.At(lesson);
        var game = new WholeGame(
            options with
            {
                Level = lesson < 5 ? 1 : 6,
                Saved = state =>
                {
                    options.Saved!(state);
                    state.UnlockFuncs[(int)UiBlockType.OrderUi] = true;
                },
            },
            testName
        );
        if (lesson == OrderLesson)
            game.WithTartOrdered();
        GoToIslandOf(game, lesson);
        return game;
    }

    private static void GoToIslandOf(WholeGame game, int lesson)
    {
        if (lesson != MurmurLesson)
            return;
        game.CloseWindows();
        game.TravelTo(SceneDef.MysterySceneId);
    }

    private static string Describe(WholeGame game) => string.Join(' ', game.Items.Select(item => $"{item.GoodsId}{item.Location}").Order());

    /// <summary>Turns the wheel, and taps and drags everywhere but where the step wants it.</summary>
    private static void Blunder(WholeGame game, GuideConf_GuideStep_Record step)
    {
        var camera = game.Board!.BoardCamera;
        float zoom = camera.Size;
        string board = Describe(game);
        game.World.Input.Wheel(Pupil.Middle, -5);
        game.Step();
        bool anyTapGoesOn = step.StepType is (int)GuideTypeDef.EnterPlot or (int)GuideTypeDef.ClickAny || step.TalkType == 4;
        if (!anyTapGoesOn)
            foreach (var beside in (Vector2[])[new(250, 520), new(1100, 330), new(1270, 60), new(667, 620)])
            {
                game.Tap(beside);
                game.DoubleTap(beside);
                game.Drag(beside, beside + new Vector2(-150, -50));
            }
        if ((step.ArrowTipGrid.Length > 0 ? step.ArrowTipGrid : step.DragEndPosition) is { Length: > 0 } target)
        {
            var item = game.PointOf(GuideUtils.ParseCell(target)!.Value);
            foreach (var elsewhere in (Vector2[])[item + new Vector2(0, -100), item + new Vector2(175, 0), new(5, 375)])
            {
                game.Drag(item, elsewhere);
                game.Seconds(1);
            }
            Assert.True(Vector2.Distance(item, game.PointOf(GuideUtils.ParseCell(target)!.Value)) < 20, "The camera stays.");
        }
        Assert.Equal(zoom, camera.Size);
        Assert.Equal(board, Describe(game));
    }

    private static void AssertSavingGoesOn(WholeGame game, int lesson)
    {
        game.Seconds(1);
        game.UntilSaved();
        Assert.True(game.Accepted.GuideIds[lesson]);
        Assert.DoesNotContain(lesson, game.Accepted.CurGuideIds);
    }

    private sealed class FailsAt(string eventName) : global::Platform.IAnalytics
    {
        public void Send(string name, IReadOnlyDictionary<string, string> values)
        {
            if (name == eventName)
                throw new InvalidOperationException(nameof(FailsAt));
        }
    }
}
