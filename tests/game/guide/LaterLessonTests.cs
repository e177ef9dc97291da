using System.Numerics;
using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests.Game.Guide;

/// <summary>The lessons after the opening are started by the player's own actions.</summary>
public sealed class LaterLessonTests
{
    [Fact]
    public void The_quarry_is_shown_when_its_area_opens()
    {
        using var game = new WholeGame(Pupil.Before(4) with { Level = 2 });
        game.Given.OpenAreas(102);
        game.Given.Has(ResourceType.Key, 3);
        game.Restart();
        game.PanTo("KeyPopup/ButtonSend");
        game.Tap("KeyPopup/ButtonSend");
        game.PlayUntil(4, 1);
        Assert.True(game.Find("GuideHollowGridPopup") != null);
        var quarry = game.ItemsOf(GoodsIds.HoneyQuarry).Single();
        Assert.True(System.Numerics.Vector2.Distance(game.OnScreen("ImageMask/Image"), game.PointOf(quarry.Location)) < 100);
        game.PlayThrough(4);
    }

    [Theory]
    [InlineData(5, GoodsIds.Tansy)]
    [InlineData(6, GoodsIds.Pottle)]
    public void An_islander_who_comes_home_tells_a_story_and_brings_a_lesson(int lesson, int islander)
    {
        using var game = new WholeGame(Pupil.Before(lesson) with { Level = 5 });
        game.Given.EmptyBoard();
        game.Given.Items(islander - 1, Given.Row[..3]);
        game.Drag(Given.Row[0], Given.Row[1]);
        game.PlayUntil(lesson, 1);
        game.SavePicture($"guide/lesson-{lesson}");
        game.PlayThrough(lesson);
    }

    [Fact]
    public void A_tap_that_was_meant_for_the_board_does_not_close_a_lesson()
    {
        using var game = new WholeGame(Pupil.Before(5) with { Level = 5 });
        game.Module<GuideModule>().InstantlySaveGroup(5);
        game.Until(() => game.ShownStep() != null);
        game.World.Input.Tap(new(400, 300));
        game.Seconds(.7);
        Assert.True(game.ShownStep() != null && !game.Reads("Tap to go on"));
        game.Until(() => game.Reads("Tap to go on"));
        game.Tap(new Vector2(400, 300));
        game.Until(() => game.Knows(5));
    }

    [Fact]
    public void A_bubble_that_comes_during_a_lesson_hides_nothing_and_is_seen_after_it()
    {
        using var game = new WholeGame(Pupil.Before(5) with { Level = 5 });
        game.Module<GuideModule>().InstantlySaveGroup(5);
        game.Until(() => game.ShownStep() != null);
        game.Module<BubbleModule>()
            .CreateBubbleToScene([GoodsIds.Twig], UIDef.UILevel.GetLocalPositionByScreenCenter(UIDef.UILevel.Object));
        game.Seconds(1);
        Assert.False(game.IsShown("UIObject/Bubble"));
        game.PlayThrough(5);
        game.Until(() => game.IsShown("UIObject/Bubble"));
    }

    [Fact]
    public void The_travel_button_is_pressed_when_Murmur_Isle_comes_within_reach()
    {
        using var game = new WholeGame(Pupil.Before(7) with { Level = 5 });
        while (game.Island.CurrentLevel < 6)
            game.Given.Exp(50);
        game.PlayUntil(7, 1);
        game.SavePicture("guide/lesson-7");
        game.PlayThrough(7);
        game.Until(() => game.IsShown("TravelDialog"));
    }

    [Fact]
    public void What_is_won_while_a_lesson_waits_for_a_window_is_saved()
    {
        using var game = new WholeGame(Pupil.Before(6) with { Level = 5 });
        game.Tap("ButtonMail");
        game.Module<GuideModule>().InstantlySaveGroup(6);
        game.Seconds(3);
        game.Given.Has(ResourceType.Gold, 777);
        game.Close();
        Assert.Equal(777, game.Accepted.Gold);
    }

    [Fact]
    public void Lessons_that_begin_together_come_in_turn()
    {
        using var game = new WholeGame(Pupil.Before(3, 6));
        game.Module<GuideModule>().InstantlySaveGroup(6);
        game.Module<GuideModule>().InstantlySaveGroup(3);
        Assert.Equal(6, game.NextStep().GroupId);
        game.PlayThrough(3);
        Assert.True(game.Knows(6));
    }
}
