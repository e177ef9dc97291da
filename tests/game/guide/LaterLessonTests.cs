using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Game.Modules;
using Tests.Game.Orders;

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

    [Fact]
    public void An_islander_who_comes_home_tells_a_story_and_brings_a_lesson()
    {
        using var game = new WholeGame(Pupil.Before(6) with { Level = 5 });
        game.Given.EmptyBoard();
        game.Given.Items(GoodsIds.Pottle - 1, Given.Row[..3]);
        game.Drag(Given.Row[0], Given.Row[1]);
        game.PlayUntil(6, 1);
        game.SavePicture("guide/lesson-6");
        game.PlayThrough(6);
    }

    [Fact]
    public void The_first_order_brings_a_lesson_whose_press_opens_it()
    {
        using var game = new WholeGame(Pupil.Before(5) with { Level = 3 });
        game.Given.EmptyBoard();
        game.Given.Items(GoodsIds.Tansy - 1, Given.Row[..3]);
        game.Drag(Given.Row[0], Given.Row[1]);
        game.Seconds(7);
        game.DismissWindow(); // her story
        game.Seconds(3);
        game.Given.WindowsClosed();
        Assert.False(game.Module<GuideModule>().IsGuiding());

        game.Given.Items(GoodsIds.OatSheaf, Given.Row[0], Given.Row[4]).ForEach(game.Tap);
        // The player is free until the lesson's turn has come, and no lesson has asked for these taps.
        game.Tap(game.Given.Item(GoodsIds.CopperPenny, Given.Row[5]));
        game.Until(() => game.Popups.Contains("GoodsCollectConfirmPopup"));
        game.Tap("ButtonFood");
        game.Tap("TheOrderPanel/ButtonClose");
        game.AddBubble();
        game.PlayUntil(5, 1);
        Assert.False(game.ShowsBubble());
        game.SavePicture("guide/lesson-5");
        game.KillAndRestart();
        game.PlayThrough(5);
        game.Until(() => game.IsShown("TheOrderPanel/ButtonMake"));
    }

    [Fact]
    public void The_order_that_a_lesson_asks_to_cook_takes_what_the_pantry_holds()
    {
        using var game = new WholeGame(Pupil.ReadyToCook);
        game.Given.Item(GoodsIds.Twig, Given.Row[0]);
        game.Given.Item(GoodsIds.OatSheaf, Given.Row[1]);
        Assert.Equal(2, Drawn().Count);
        game.Pantry().AddMaterials([new(GoodsIds.OatSheaf, 3)]);
        Assert.Equal("Oat Biscuits", GoodsUtils.GetGoodsName(Assert.Single(Drawn())));
        game.Module<GuideModule>().InstantlySaveGroup(5);
        game.Until(() => game.Knows(5)); // at once, since nobody has ordered
        Assert.Equal(2, Drawn().Count);

        HashSet<int> Drawn() => [.. Enumerable.Range(0, 40).Select(_ => game.Orders().RandomRecipe())];
    }

    [Fact]
    public void A_lesson_that_an_older_version_began_before_there_was_an_order_waits_for_one()
    {
        using var game = new WholeGame(Pupil.ReadyToCook);
        game.WithTansy();
        game.Restart(saved: state => state.CurGuideIds.Add(5));
        game.Seconds(3);
        Assert.False(game.Knows(5) || game.Module<GuideModule>().IsGuiding());
        game.WithTartOrdered();
        Assert.Equal(5, game.NextStep().GroupId);
    }

    [Fact]
    public void Who_cooks_the_first_order_before_its_lesson_can_begin_needs_none()
    {
        using var game = new WholeGame(Pupil.ReadyToCook);
        game.WithTansy();
        game.Tap("ButtonFood");
        game.Pantry().AddMaterials([new(Kitchen.OatSack, 1), new(Kitchen.Berries, 4)]);
        game.Orders().PlaceOrder(1, Kitchen.BerryTart);
        game.Tap("TheOrderPanel/ButtonMake");
        game.Seconds(2);
        game.AddBubble();
        game.Tap("TheOrderPanel/ButtonClose");
        bool blinks = false;
        game.Until(() => (blinks |= !game.ShowsBubble()) || game.Knows(5), 4);
        Assert.False(blinks);
        Assert.Empty(game.Windows);
    }

    [Fact]
    public void A_bubble_that_comes_during_a_lesson_hides_nothing_and_is_seen_after_it()
    {
        using var game = new WholeGame(Pupil.Before(6) with { Level = 5 });
        game.Module<GuideModule>().InstantlySaveGroup(6);
        game.Until(() => game.ShownStep() != null);
        game.AddBubble();
        game.Seconds(1);
        Assert.False(game.ShowsBubble());
        game.PlayThrough(6);
        game.Until(() => game.ShowsBubble());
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
