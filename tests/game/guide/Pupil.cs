using System.Numerics;
using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Guide;
using Hotfix.Game.UI.Plot;
using XlsxConvert.Auto.GuideConf;

namespace Tests.Game.Guide;

/// <summary>Plays lessons by pointer, using only what is on the screen.</summary>
internal static class Pupil
{
    public static readonly GameOptions NewPlayer = new() { Lessons = true };
    public static readonly Vector2 Middle = new(ScreenSize.Width / 2f, ScreenSize.Height / 2f);

    /// <summary>Options for a player who has finished all lessons except these.</summary>
    public static GameOptions Before(params int[] lessons) =>
        NewPlayer with
        {
            Saved = state =>
            {
                Given.LessonsDone(state);
                Array.ForEach(lessons, lesson => state.GuideIds.Remove(lesson));
                if (!lessons.Contains(1)) // else the login would hand out the first lesson's tasks
                    Given.MainTask(state, Given.FirstTaskId);
            },
        };

    /// <summary>Options for a player whose game starts with this lesson.</summary>
    public static GameOptions At(int lesson) =>
        NewPlayer with
        {
            Saved = state =>
            {
                Before(lesson).Saved!(state);
                state.CurGuideIds.Add(lesson);
            },
        };

    /// <summary>Options for a player whose islanders may order, and who has yet to learn about orders.</summary>
    public static GameOptions ReadyToCook =>
        Before(5) with
        {
            Level = 5,
            Saved = state =>
            {
                Before(5).Saved!(state);
                Given.TasksDone(state);
            },
        };

    public static bool Knows(this WholeGame game, int lesson) => game.Module<GuideModule>().GuideGroupIsComplete(lesson);

    /// <summary>The step whose overlay is on screen.</summary>
    public static GuideConf_GuideStep_Record? ShownStep(this WholeGame game)
    {
        var steps = GuideUtils.GetAllGuideStep(game.Module<GuideModule>().GetDoingGuideGroup());
        return game.Window<GuidePanel>()?.ToString() is { } name
            ? steps.Find(step => name == $"GuideGroupId:{step.GroupId},GuideStepId:{step.StepId}")
            : steps.Find(step => step.StepType == (int)GuideTypeDef.EnterPlot && game.IsOpen<PlotPanel>());
    }

    /// <summary>Waits for the next step and for the camera, and closes the other windows that come first.</summary>
    public static GuideConf_GuideStep_Record NextStep(this WholeGame game)
    {
        for (int turn = 0; !game.Try(() => game.ShownStep() != null, 3); turn++)
        {
            if (turn == 8)
                game.Fail("No step of a lesson comes.");
            game.DismissWindow();
        }
        game.Seconds(1.5);
        return game.ShownStep()!;
    }

    /// <summary>Plays on until this step is on screen.</summary>
    public static GuideConf_GuideStep_Record PlayUntil(this WholeGame game, int lesson, int stepId)
    {
        var step = game.NextStep();
        for (; (step.GroupId, step.StepId) != (lesson, stepId); step = game.NextStep())
            game.Do(step);
        return step;
    }

    public static void PlayThrough(this WholeGame game, int lesson)
    {
        while (!game.Try(() => game.Knows(lesson), 1.5))
            game.Do(game.NextStep());
    }

    /// <summary>Does what the step asks for, where its hand or arrow points.</summary>
    public static void Do(this WholeGame game, GuideConf_GuideStep_Record step)
    {
        switch ((GuideTypeDef)step.StepType)
        {
            case GuideTypeDef.EnterPlot:
                game.ReadStory();
                break;
            case GuideTypeDef.DragGoodsToMerge:
                var (from, to) = game.WatchHand();
                game.Drag(from, to);
                break;
            case GuideTypeDef.ClickGoods or GuideTypeDef.CollectGoods:
                game.Tap(game.FindPoint(GuideUtils.ParseCell(step.ArrowTipGrid)!.Value) ?? Middle);
                break;
            case GuideTypeDef.ButtonClick:
                game.Tap(game.Find("GuideButtonClick/SafeArea")!.Transform.GetChild(0).Object);
                break;
            default:
                game.Tap(step.TalkType is 2 or 3 ? game.PointOf("ImageTipsBG/Button") : Middle);
                break;
        }
        game.Until(() => game.ShownStep() != step, 3, $"the end of step {step.GroupId}.{step.StepId}");
    }

    /// <summary>Taps through the story on screen and returns its lines.</summary>
    public static List<string> ReadStory(this WholeGame game, Action? onLine = null)
    {
        var lines = new List<string>();
        game.Until(game.IsOpen<PlotPanel>);
        var panel = game.Window<PlotPanel>();
        while (game.Try(() => panel == null || game.CanRead(), 8) && panel != null)
        {
            lines.Add($"{game.TextOf("PlotPanel/TextName")}: {game.TextOf("PlotPanel/TextContent")}");
            onLine?.Invoke();
            game.Tap(Middle);
            game.Seconds(.3);
        }
        Assert.True(panel == null, "The story is stuck.");
        return lines;
    }

    /// <summary>Closes a window that is not part of a lesson.</summary>
    public static void DismissWindow(this WholeGame game)
    {
        if (game.IsOpen<PlotPanel>())
            game.ReadStory();
        else if (game.Window<Hotfix.Engine.Views.UIPanel>() is { } window and not GuidePanel)
            window.Recycle();
    }

    public static void AddBubble(this WholeGame game) =>
        game.Module<BubbleModule>()
            .CreateBubbleToScene([GoodsIds.Twig], UIDef.UILevel.GetLocalPositionByScreenCenter(UIDef.UILevel.Object));

    public static bool ShowsBubble(this WholeGame game) => game.IsShown("UIObject/Bubble");

    public static void FailUploads(this WholeGame game)
    {
        game.ExpectError("Player data upload failed");
        game.Mishaps = command => command == Clientproto.ID.SetData ? new() { Code = WholeGame.Refused } : null;
    }

    public static Vector2 OnScreen(this WholeGame game, string pathOnBoard) =>
        game.Board!.BoardCamera.WorldToScreen(game.Find(pathOnBoard)!.Transform.Position);

    /// <summary>The start and end points of one loop of the hand.</summary>
    public static (Vector2 From, Vector2 To) WatchHand(this WholeGame game)
    {
        var end = game.PointOf(GuideUtils.ParseCell(game.ShownStep()!.DragEndPosition) ?? default(Cell));
        game.Until(() => Vector2.Distance(game.OnScreen("GuideDragAnimation"), end) < 2);
        game.Until(() => Vector2.Distance(game.OnScreen("GuideDragAnimation"), end) > 20);
        return (game.OnScreen("GuideDragAnimation"), end);
    }

    private static bool CanRead(this WholeGame game) => game.IsShown("PlotPanel/Next");
}
