using System.Numerics;
using Hotfix.Common;
using Hotfix.Common.Utils;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Guide;

namespace Tests.Game.Guide;

/// <summary>The first minutes of a new player.</summary>
public sealed class OpeningTests
{
    [Fact]
    public void A_new_player_is_led_to_the_first_area_and_then_left_alone()
    {
        var statistics = new Statistics();
        using var game = new WholeGame(Pupil.NewPlayer with { Services = services => services with { Analytics = statistics } });
        Assert.StartsWith("Pip: You came!", game.ReadStory()[0]);
        game.PlayThrough(1);
        Assert.Contains("tutorial_start 1_1 guide guide 1_2", string.Join(' ', statistics));
        Assert.Single(game.ItemsOf(GoodsIds.BrickArch));
        game.PlayUntil(2, 1);

        game.Restart();
        Assert.Single(game.ItemsOf(GoodsIds.BrickArch));
        game.PlayUntil(2, 3);
        Assert.Equal(1, game.Island.CurrentKey);
        Assert.False(game.IsShown("GuideTipsPopup"));
        game.PlayThrough(3);
        Assert.Equal(AreaState.Activated, game.Module<AreaModule>().GetArea(102)!.State);
        game.Until(() => game.IsShown("GuideTipsPopup"));

        game.Restart();
        game.Seconds(3);
        Assert.Null(game.ShownStep());
        Assert.Equal([1, 2, 3], game.Accepted.GuideIds.Keys.Order());
        Assert.Empty(game.Accepted.CurGuideIds);
        Assert.Equal([10001, 11002], game.Module<MainTaskModule>().GetCurTasksList().Select(task => task.Info.Id).Order());
        var coin = game.ItemsOf(GoodsIds.CopperPenny).MinBy(item => item.EntityId)!;
        game.Drag(coin, new(-6, 0));
        Assert.Equal(new(-6, 0), coin.Location);
    }

    /// <summary>The new stack lies where the brick was dropped, and the hand begins there.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_second_merge_can_be_made_wherever_the_first_one_ended(int y)
    {
        using var game = new WholeGame(Pupil.NewPlayer);
        game.PlayUntil(1, 2);
        game.Drag(game.PointOf(new Cell(-6, -1)), game.PointOf(new Cell(-5, y)));
        game.Until(() => game.ShownStep()?.StepId == 3);
        game.Seconds(2);
        Assert.True(Vector2.Distance(game.PointOf(new Cell(-5, y)), game.WatchHand().From) < 2);
        game.Do(game.NextStep());
        Assert.Single(game.ItemsOf(GoodsIds.BrickArch));
    }

    [Theory]
    [InlineData(-30)]
    [InlineData(30)]
    public void Holes_and_arrows_sit_on_their_targets_at_any_zoom(float notches)
    {
        using var game = new WholeGame(Pupil.Before(2));
        game.Zoom(notches);
        game.Module<GuideModule>().InstantlySaveGroup(2);
        var step = game.PlayUntil(2, 2);
        var stick = game.PointOf(GuideUtils.ParseCell(step.StartingPoint)!.Value);
        var cellWidth = game.PointOf(new Cell(1, 1)) - game.PointOf(new Cell(0, 0));
        Assert.True(Vector2.Distance(stick - cellWidth / 2, game.OnScreen("ImageMask/Image")) < 1);
        Assert.Equal(stick.X, game.OnScreen("ImageArrowContent").X, 1f);
        Assert.False(game.Loop.Input.IsOverInterface(stick));
        Assert.True(game.Loop.Input.IsOverInterface(stick + cellWidth * .6f));

        game.PlayUntil(2, 3);
        var copy = game.PointOf(game.Find("GuideButtonClick/ButtonSend")!);
        Assert.True(Vector2.Distance(game.OnScreen("KeyPopup/ButtonSend"), copy) < 5);
    }

    [Fact]
    public void The_camera_shows_the_island_at_the_third_level()
    {
        using var game = new WholeGame(Pupil.Before() with { Level = 2 });
        while (game.Island.CurrentLevel < 3)
            game.Given.Exp(20);
        for (int turn = 0; turn < 8 && !game.Try(game.IsOpen<GuideCameraPanel>, 2); turn++)
            game.DismissWindow();
        Assert.True(game.IsOpen<GuideCameraPanel>());
        game.Until(() => !game.IsOpen<GuideCameraPanel>(), 3);
    }

    private sealed class Statistics : List<string>, global::Platform.IAnalytics
    {
        public void Send(string name, IReadOnlyDictionary<string, string> values) => Add(name);
    }
}
