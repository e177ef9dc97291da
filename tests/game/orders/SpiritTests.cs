/*
 * Plays whole games with spirits switched on and checks how the flying figures arrive, react to
 * drags and taps, and give up their goods. Each test starts its own WholeGame, brings the island
 * or the saved Sprite state into shape through Given or Restart, and then lets time run with
 * Seconds, Skip or Until. Results are read from two sides: the scene objects under the Spirit
 * path, and the module's SpiritContext list with the state that is saved. The figures drift, so a
 * point on the screen holds only for the moment in which ScreenPoint computes it.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Game.Modules;
using Tests.Game.Activities;
using Tests.Game.Guide;
using XlsxConvert.Auto.ResourcesConf;

namespace Tests.Game.Orders;

public sealed class SpiritTests
{
    private const string Spirit = "FloatUIObject/SpiritItem";

    /// <summary>
    /// Level 2 is enough for spirits, while level 1 has none; tests that need another level replace
    /// it using "with".
    /// </summary>
    private static GameOptions Options => Kitchen.AtLevel(2) with { Spirits = true };

    [Fact]
    public void Spirits_fly_in_can_be_dragged_and_drop_their_goods_once()
    {
        using var game = new WholeGame(Options);
        game.Given.EmptyBoard();
        // Counted after the board is emptied, so that any later difference comes from a spirit.
        int before = game.Items.Count;
        Assert.Equal(3, game.FindAll(Spirit).Count);
        var spirit = WaitForSpirit(game);
        game.SavePicture("spirits");
        Assert.True(game.IsShown("SpiritItem/Spirit"));
        game.Drag(game.PointOf(spirit), new(660, 380));
        Assert.Equal(before, game.Items.Count);
        // The drop point is checked with a margin of 30, because a figure need not stay exactly
        // where it was let go.
        Assert.True(Vector2.Distance(ScreenPoint(game, spirit), new(660, 380)) < 30);
        // The second tap must not pay out again: three spirits and one gift make two spirits and
        // before + 1 items after the restart.
        game.DoubleTap(ScreenPoint(game, spirit));
        game.Seconds(.6);
        game.SavePicture("spirits-landed");
        Assert.False(game.CanTap(spirit));

        game.Restart();
        Assert.Equal((before + 1, 2), (game.Items.Count, game.FindAll(Spirit).Count));
    }

    [Fact]
    public void Batches_follow_their_waits_end_for_the_day_and_begin_again_the_next()
    {
        using var game = new WholeGame(Options.WithFunction(FunctionIdDef.SpiritBatTotalTimes, 2));
        int before = game.Items.Count;
        // Nobody taps the first batch, so it flies off within these 400 seconds and leaves no
        // goods behind.
        game.Skip(400);
        Assert.Equal((0, before), (game.FindAll(Spirit).Count, game.Items.Count));
        // The wait goes on while the game is closed: after 880 seconds away nothing has come yet,
        // but the next batch must show within 25 seconds more.
        game.Restart(TimeSpan.FromSeconds(880));
        Assert.Empty(game.FindAll(Spirit));
        game.Until(() => game.IsShown(Spirit), 25);
        Assert.Equal([false, false, true], Spirits(game).Select(spirit => spirit.IsAdvertisingSpirit));

        game.Skip(400);
        // Two batches are allowed a day and both have been, so even three hours bring no third.
        game.Skip(TimeSpan.FromHours(3));
        Assert.Empty(Spirits(game));
        game.Skip(TimeSpan.FromDays(1));
        game.Until(() => game.IsShown(Spirit), 4);
        // The count begins again with the new day: this is its first batch, not the third.
        Assert.Equal(1, game.State.Scene.Sprite.AppearCount);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_video_spirit_keeps_its_offer_and_gives_the_choice_on_the_board_or_in_a_bubble(bool hasRoom)
    {
        using var game = new WholeGame(Options);
        // The saved state is changed before the game loads it: one spirit is left, it has a video
        // to offer, and it carries two almanacs.
        game.Restart(saved: state =>
            (state.Scene.Sprite.NumLeft, state.Scene.Sprite.HasAd, state.Scene.Sprite.Items[GoodsIds.Almanac]) = (1, true, 2)
        );
        if (!hasRoom)
            game.Given.FullBoard();
        var spirit = WaitForSpirit(game);
        game.SavePicture("spirits-video");
        game.Tap(ScreenPoint(game, spirit));
        // Closing the offer must not use up the spirit. It has moved on in the meantime, so the
        // next tap needs a newly computed point.
        game.Tap("SpiritAdvertising/ButtonClose");
        game.Seconds(1);
        game.Tap(ScreenPoint(game, spirit));
        game.Tap("SpiritAdvertising/ButtonView");
        game.Seconds(4);
        // Both almanacs arrive together: with room they are 2 items and no bubble, on a full board
        // 0 items and two bubbles.
        Assert.Equal(hasRoom ? 2 : 0, game.ItemsOf(GoodsIds.Almanac).Count);
        Assert.Equal(hasRoom ? [] : [GoodsIds.Almanac, GoodsIds.Almanac], game.BubbleGoods());
        Assert.Equal((0, false), (game.State.Scene.Sprite.NumLeft, game.IsShown(Spirit)));
    }

    [Fact]
    public void A_visitor_from_Murmur_Isle_sends_its_gift_there_and_a_plain_spirit_without_room_flies_on()
    {
        using var game = new WholeGame(Options with { Level = 6 });
        game.Given.OnMurmurIsle();
        game.Given.OpenAreas(2102);
        // The other island is visited and its area opened first; the spirits under test then fly
        // on the main island.
        game.Given.OnIsland(SceneDef.MainSceneId);
        game.Restart(saved: state => (state.Scene.Sprite.NumLeft, state.Scene.Sprite.HasViceIsland) = (2, true));
        game.Restart();
        game.Given.FullBoard();
        foreach (var spirit in game.FindAll(Spirit))
        {
            // The camera moves first, since the point on the screen depends on it and the figure
            // may be outside the picture.
            game.PanTo(spirit.Transform.Position);
            game.Tap(ScreenPoint(game, spirit));
        }
        game.Seconds(3);
        // The plain spirit comes first and stays incomplete, as the full board cannot take its
        // goods. The visitor is complete because its gift does not need this board.
        Assert.Equal([(false, false), (true, true)], Spirits(game).Select(spirit => (spirit.IsViceIslandSpirit, spirit.IsComplete)));
        Assert.Contains("2201002", game.State.SceneBubbles.ToString());
    }

    [Fact]
    public void The_crop_festival_sends_a_spirit_with_a_crop_which_leaves_when_the_festival_ends()
    {
        var festival = FestivalPlay.InCalendar(ActivityType.Crop);
        using var game = FestivalPlay.Meet(festival);
        game.Options = game.Options with { Spirits = true };
        game.Restart();
        game.Restart();
        game.Given.WindowsClosed();
        // Exactly one context may belong to the festival; its first goods tell which item to count
        // before and after the tap.
        int gift = Assert.Single(Spirits(game), spirit => spirit.IsActivitySpirit).GoodsItems[0].GoodsId;
        int before = game.ItemsOf(gift).Count;
        // The scene object has no festival flag to ask for, so the figure is recognised by its
        // hidden NormalGift. Single fails if none or several match.
        var figure = game.FindAll(Spirit).Single(spirit => !spirit.Find("NormalGift")!.Active);
        game.PanTo(figure.Transform.Position);
        game.SavePicture("spirits-festival");
        game.Tap(ScreenPoint(game, figure));
        game.Seconds(3);
        // Three are left after one was tapped, so the festival spirit came in addition to the
        // usual three.
        Assert.Equal((before + 1, 3), (game.ItemsOf(gift).Count, game.FindAll(Spirit).Count));

        // Lands 30 seconds before the festival closes. The 32 seconds played below then pass the
        // end by two.
        var untilLastMinute = DateTimeOffset.FromUnixTimeSeconds(game.Festival(festival.ActId).CloseTime - 30) - game.World.Time.Now;
        game.Restart(untilLastMinute, state => (state.Scene.Sprite.NumLeft, state.Scene.Sprite.HasAct) = (2, true));
        Assert.Equal(2, game.FindAll(Spirit).Count);
        game.Seconds(32, step: .5f);
        // Of the two spirits only the festival's leaves: NumLeft goes from 2 to 1 and HasAct is
        // cleared with it.
        Assert.Equal((1, 1, false), (game.FindAll(Spirit).Count, game.State.Scene.Sprite.NumLeft, game.State.Scene.Sprite.HasAct));
    }

    [Fact]
    public void Spirits_and_bubbles_wait_for_the_end_of_the_lesson_on_Murmur_Isle()
    {
        const string bubble = "UIObject/Bubble/Bubble";
        using var game = new WholeGame(Pupil.Before(11) with { Level = 6, Spirits = true });
        // The bubbles are made before the journey, so they are already due when the player arrives
        // and only the lesson can hold them back.
        game.Module<BubbleModule>().CreateOtherSceneBubble(SceneDef.MysterySceneId, [.. Enumerable.Repeat(GoodsIds.MoonBulb, 100)]);
        game.Given.OnMurmurIsle();
        game.PlayUntil(11, 4);
        Assert.False(game.IsShown(Spirit) || game.IsShown(bubble));
        game.PlayThrough(11);
        game.Until(() => game.IsShown(Spirit) && game.IsShown(bubble), 2);
    }

    /// <summary>The player holds one of them when the lesson begins.</summary>
    [Fact]
    public void Spirits_and_balloons_on_their_way_wait_where_they_are_during_a_lesson()
    {
        using var game = new WholeGame(Pupil.Before(3) with { Level = 3, Spirits = true });
        game.Module<BalloonPackageModule>().AddPackageToScene(GoodsIds.GardenShed, Given.Row[1]);
        game.Until(() => game.IsShown("BalloonPackage"));
        // The objects are collected while they can be seen, because the same ones must be measured
        // later, when the lesson has hidden them.
        List<SceneObject> drifting = [.. game.FindAll(Spirit), game.Find("BalloonPackage")!];
        var held = drifting[0];
        game.PanTo(held.Transform.Position);
        // Pressed and moved but not released, so one spirit is in the player's hand when the
        // lesson begins. The release follows only after the spirits have gone from view.
        game.World.Input.Press(game.PointOf(held));
        game.World.Input.Move(Pupil.Middle);
        game.Seconds(.3);
        game.Module<GuideModule>().InstantlySaveGroup(3);
        game.Until(() => !game.IsShown(Spirit));
        game.World.Input.Release(Pupil.Middle);

        var places = Places();
        game.Seconds(5);
        // Places makes a new list of position values at each call, so this compares two moments
        // and not one list with itself.
        Assert.Equal(places, Places());
        game.PlayThrough(3);
        game.Seconds(3);
        Assert.All(places.Zip(Places()), way => Assert.True(Vector3.Distance(way.First, way.Second) > 30));

        List<Vector3> Places() => drifting.ConvertAll(one => one.Transform.LocalPosition);
    }

    [Fact]
    public void A_jump_over_the_first_level_brings_spirits()
    {
        using var game = new WholeGame(Options with { Level = 1 });
        Assert.Empty(Spirits(game));
        game.Given.Exp(200);
        // The gain must carry the player past level 2 at once. Spirits that came only on reaching
        // exactly level 2 would be missed here.
        Assert.True(game.Island.CurrentLevel > 2);
        Assert.Equal(3, Spirits(game).Count);
    }

    [Fact]
    public void Each_island_has_its_own_spirits_and_a_draw_without_weights_ends()
    {
        var options = Options with { Level = 6 };
        using var game = new WholeGame(
            options.WithRows<ResourcesConf_EIFislands_Record>(row => row.Grade == 4, row => row.Unlock = "1_0|2_0")
        );
        game.Given.OnMurmurIsle();
        Assert.Equal(3, Assert.Single(Spirits(game)).GoodsItems.Distinct().Count());
        Assert.Single(game.FindAll(Spirit));
        Assert.Equal(5, SpiritUtils.GetMysterySpiritRewardItems(6, 4).Count);
        // Two rewards are asked for and one comes back: the draw has to stop when it finds no
        // further different one, instead of trying for ever.
        Assert.Single(SpiritUtils.RandomDiffRewardItem([new(1, 1), new(1, 2)], 2));
        game.Given.OnIsland(SceneDef.MainSceneId);
        Assert.All(SpiritUtils.GetSpiritCropsReward(SpiritType.Ad), seeds => Assert.Equal(2, seeds.GoodsCount)); // for a video
        // Back on the main island its own three spirits are there, and the visit elsewhere has not
        // counted as another batch.
        Assert.Equal((3, 1), (game.FindAll(Spirit).Count, game.State.Scene.Sprite.AppearCount));
    }

    private static IReadOnlyList<SpiritContext> Spirits(WholeGame game) => game.Module<NewSpiritModule>().GetSpirits();

    /// <summary>
    /// Needs a loaded board. Call it directly before each tap, since both the camera and the spirit
    /// may have moved.
    /// </summary>
    private static Vector2 ScreenPoint(WholeGame game, SceneObject spirit) =>
        game.Board!.BoardCamera.WorldToScreen(spirit.Transform.Position);

    /// <summary>Waits, without moving the camera, until a spirit is well within the screen.</summary>
    private static SceneObject WaitForSpirit(WholeGame game)
    {
        // Keeps away from the edges: (300, 500) is accepted, (200, 500) is not. Null means that no
        // spirit is there yet.
        SceneObject? Seen() => game.FindAll(Spirit).Find(spirit => ScreenPoint(game, spirit) is { X: > 250 and < 1100, Y: < 620 });
        game.Until(() => Seen() != null, 120, step: .25f);
        // Looked up again instead of being kept from the wait; no time passes in between, so the
        // spirit is still there.
        return Seen()!;
    }
}
