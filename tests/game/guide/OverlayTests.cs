using System.Numerics;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Guide;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Tests.Game.Guide;

/// <summary>Features of the step table that the shipped lessons do not use.</summary>
public sealed class OverlayTests
{
    private const int Lesson = 7;

    [Fact]
    public void The_arrow_points_at_the_element_from_every_side()
    {
        using var game = new WholeGame(Pupil.Before() with { Level = 6 });
        Vector2[] sides = [new(0, 1), new(0, -1), new(-1, 0), new(1, 0), new(-1, 1), new(1, 1), new(-1, -1), new(1, -1)];
        foreach (var (index, side) in sides.Index())
        {
            GuideUtils.GetGuideStep(Lesson, 1)!.Direction = index + 1;
            var panel = game.Await(
                Hotfix.Engine.Views.View.CreateTopView<GuideClickAnyPanel>(default, new GuideParameterContext(Lesson, 1, null))
            )!;
            game.Seconds(.5);
            var arrow = panel.ImageArrow;
            var way = Vector3.Normalize(game.Find("HomeLayer/ButtonGoTo")!.Transform.Position - arrow.Position);
            var tip = Vector3.Normalize(arrow.ToWorld(Vector3.UnitY) - arrow.Position);
            Assert.True(Vector3.Distance(way, tip) < .05f && Vector3.Distance(way, new(-Vector2.Normalize(side), 0)) < .05f, $"{side}");
            panel.Recycle();
        }
    }

    [Fact]
    public void A_tap_on_the_shown_element_goes_on_without_pressing_it()
    {
        using var game = new WholeGame(With(row => row.StepType = (int)GuideTypeDef.ClickAny));
        game.NextStep();
        game.Tap(game.Find("GuideClickAnyPanel/ButtonGoTo")!);
        game.Until(() => game.Knows(Lesson));
        Assert.False(game.Try(() => game.IsShown("TravelDialog"), 1));
    }

    [Fact]
    public void A_tap_that_was_meant_for_the_board_does_not_close_a_lesson()
    {
        using var game = new WholeGame(Pupil.Before(Lesson) with { Level = 5 });
        GuideUtils.GetGuideStep(Lesson, 1)!.StepType = (int)GuideTypeDef.ClickAny;
        game.Module<GuideModule>().InstantlySaveGroup(Lesson);
        game.Until(() => game.ShownStep() != null);
        game.World.Input.Tap(new(400, 300));
        game.Seconds(.7);
        Assert.True(game.ShownStep() != null && !game.Reads("Tap to go on"));
        game.Until(() => game.Reads("Tap to go on"));
        game.Tap(new Vector2(400, 300));
        game.Until(() => game.Knows(Lesson));
    }

    [Theory]
    [InlineData("reported")]
    [InlineData("gone")]
    public void A_button_step_also_ends_without_its_click(string how)
    {
        using var game = new WholeGame(Pupil.At(Lesson) with { Level = 5 });
        game.NextStep();
        if (how == "reported")
            GameEvents.Dispatch(EventIdDef.GuideStepComplete);
        else
            game.Find("HomeLayer/ButtonGoTo")!.Active = false;
        game.Until(() => game.Knows(Lesson), 1);
    }

    [Fact]
    public void An_element_that_comes_late_and_is_no_button_is_left_out()
    {
        using var game = new WholeGame(With(row => (row.StepType, row.CommonParams) = ((int)GuideTypeDef.ButtonClick, "Late")));
        game.ExpectError("is no button");
        Assert.False(game.Knows(Lesson));
        game.Module<GuideModule>().RegisterElement("Late", game.Find("HomeLayer/PanelTop")!.Transform);
        game.Until(() => game.Knows(Lesson), .5);
        Assert.Single(game.Errors);
    }

    [Fact]
    public void A_plain_talk_names_its_item_and_shows_a_line_with_pictures()
    {
        using var game = new WholeGame(
            With(row =>
            {
                (row.StepType, row.TalkPosition) = ((int)GuideTypeDef.DialogueGuide, (int)TalkPos.RightBottom);
                (row.TalkContent, row.TalkParam) = ("ID_FOG_UNLOCK", $"1_{GoodsIds.Tansy}");
                (row.MergeTips, row.MergeTipsContent, row.MergeTipsParam) = (2, "ID_UI_TAP_HERE", $"{GoodsIds.DriftwoodChest}");
            })
        );
        var step = game.NextStep();
        game.SavePicture("guide/plain-talk");
        Assert.Contains("Tansy", game.TextOf("GuideTalkPanel"));
        Assert.Equal(new(-20, 20), game.Window<GuideTalkPanel>()!.ImageBg.AnchoredPosition);
        Assert.Equal(["Tap here!"], game.TextsOf("GuideNotificationGoodsTipsItem"));
        Assert.True(game.IsShown("ImageGoodsContent1") && !game.IsShown("ImageGoodsContent2"));
        game.Do(step);
        Assert.False(game.IsOpen<GuidePanel>());
    }

    [Fact]
    public void A_pinned_item_stays_and_a_quarry_is_not_freed_with_it()
    {
        using var game = new WholeGame(
            Pupil
                .At(2)
                .WithRows<GuideConf_GuideStep_Record>(
                    row => (row.GroupId, row.StepId) == (2, 2),
                    row => (row.IsBanOtherGrid, row.IsBanGoodsMove, row.BanGoodsMovePoint) = (0, 1, "-4_0|-5_0|-7_-2")
                )
        );
        bool IsMovable(int x, int y) => game.ItemViews.Single(view => view.EntityId == game.At(new(x, y))!.EntityId).Movable;
        game.Given.Item(GoodsIds.HoneyQuarry, new(-7, -2));
        game.PlayUntil(2, 2);
        game.Drag(game.PointOf(new Hotfix.Common.Cell(-4, 0)), Pupil.Middle - new Vector2(0, 100));
        Assert.Equal(GoodsIds.EmberStick, game.At(new(-4, 0))?.GoodsId);
        game.PlayUntil(2, 3);
        Assert.True(IsMovable(-5, 0));
        Assert.False(IsMovable(-7, -2));
    }

    private static GameOptions With(Action<GuideConf_GuideStep_Record> change) =>
        Pupil.At(Lesson).WithRows(row => row.GroupId == Lesson, change) with
        {
            Level = 5,
        };
}
