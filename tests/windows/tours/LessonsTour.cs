/*
 * Plays the lessons through Play, which waits for each step, looks at it and then does what it
 * asks. Lessons 1 to 3 run in a new game; the later ones run after a restart with a saved state
 * that has what they need. Between and after them come overlays and an arrow that no lesson in the
 * list shows. The restart drops the first game's progress, so anything set before it does not
 * count later.
 */
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Game.Guide;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Guide;
using Hotfix.Game.UI.Plot;
using Tests.Game.Guide;
using Tests.Game.Orders;

namespace Tests.Windows.Tours;

/// <summary>All lessons of a new player, step by step.</summary>
public sealed class LessonsTour : Tour
{
    private const int MurmurTask = 13001,
        TansysWelcome = 12001;

    protected override GameOptions Options => Pupil.NewPlayer;

    protected override void Walk()
    {
        foreach (int lesson in (int[])[1, 2, 3])
            Play(lesson);
        Look("first-page");
        Check("first-page", "GuideTipsPopup");

        Game.Restart(saved: state =>
        {
            state.Scene.Level = 6;
            Given.MainTask(state, MurmurTask, isDone: true); // else it begins lesson 7
            Given.MainTask(state, TansysWelcome, isDone: true);
            state.UnlockFuncs[(int)UiBlockType.OrderUi] = true;
        });
        Given.OpenAreas(103, 1012);
        Game.BringHome(GoodsIds.Tansy, Given.Row[0]);
        Game.Orders().PlaceOrder(1, Kitchen.BerryTart);
        // Lesson 5 comes before 4 on purpose of the list, not by number. Each is started by hand
        // just before it is played, so only one is awaited at a time.
        foreach (int lesson in (int[])[5, 4, 6, 7, 8])
        {
            Game.Module<GuideModule>().InstantlySaveGroup(lesson);
            Play(lesson);
        }
        Given.View<GuideCameraPanel>();
        Look("camera-show");
        CloseAll();
        UnusedOverlays();
        // With no power left, the felling cannot be paid for, which is what brings the arrow.
        Given.Has(ResourceType.Power, 0);
        Game.Tap(Given.Item(GoodsIds.BirchTree));
        Game.Tap("FellingTreePopup/ButtonFelling");
        Look("tea-arrow");
        CloseAll();
        Given.OnMurmurIsle();
        Play(11);
    }

    /// <summary>Those that the shipped lessons do not use.</summary>
    private void UnusedOverlays()
    {
        // The panels below get only the numbers 7 and 1, so the tip reaches them through the step
        // changed here. Lesson 7 has been played by now; changing its step earlier would alter
        // that lesson.
        var step = GuideUtils.GetGuideStep(7, 1)!;
        (step.MergeTips, step.MergeTipsContent, step.MergeTipsParam) = (2, "ID_UI_TAP_HERE", $"{GoodsIds.DriftwoodChest}");
        Given.View<GuideNormalTalkPanel>(new GuideParameterContext(7, 1, null));
        Look("plain-talk", "UIGuide");
        CloseAll();
        Given.View<GuideClickAnyPanel>(new GuideParameterContext(7, 1, null));
        Look("click-any", "UIGuide");
        CloseAll();
    }

    private void Play(int lesson)
    {
        foreach (var step in GuideUtils.GetAllGuideStep(lesson))
        {
            // Each poll does more than test: while no step is shown, it dismisses a window that
            // may be holding the step back. It gives up after 30, naming the lesson and step.
            Game.Until(
                () =>
                {
                    if (Game.ShownStep() == null)
                        Game.DismissWindow();
                    return Game.ShownStep() == step;
                },
                30,
                $"step {lesson}.{step.StepId}",
                step: .2f
            );
            // A story panel is put away and its step passed over, with no look and no action of
            // its own.
            if (Game.Window<PlotPanel>() is { } story)
            {
                story.Recycle();
                continue;
            }
            Wait(1.6);
            foreach (string overlay in Game.Windows)
                Check($"{lesson}-{step.StepId}", overlay);
            // The wait above has already let the step settle, so this look adds none. It must come
            // before Do, which moves the lesson on.
            Look($"{lesson}-{step.StepId}", after: 0);
            Game.Do(step);
        }
        // The last action may take a moment to be recorded, so the lesson counts as played only
        // once the game knows it.
        Game.Until(() => Game.Knows(lesson), step: .2f);
    }
}
