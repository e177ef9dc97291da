using System.Numerics;
using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Game.Modules;

namespace Tests.Game.Scenes;

public sealed class DragTests : BeachTests
{
    [Fact]
    public void Three_of_a_kind_merge()
    {
        Beach.Given.Items(GoodsIds.LooseBrick, new Cell(-5, -2), new Cell(-5, -1), new Cell(-8, -2));
        Beach.AssertHealthy();
        Beach.Drag(new Cell(-8, -2), new Cell(-5, -2));
        Assert.Equal(GoodsIds.BrickStack, Beach.At(new Cell(-5, -2))!.GoodsId);
        Beach.Seconds(2);
        Beach.AssertHealthy();
    }

    /// <summary>Only a drop on another merges. The player is told so when he has completed what he gathered.</summary>
    [Theory]
    [InlineData(GoodsIds.LooseBrick, 2, -8, true)] // he has never merged five
    [InlineData(GoodsIds.LooseBrick, 3, -8, false)] // he waits for the fifth
    [InlineData(GoodsIds.LooseBrick, 4, -8, true)]
    [InlineData(GoodsIds.LooseBrick, 4, -5, false)] // he puts it back
    [InlineData(GoodsIds.LooseBrick, 5, -8, false)]
    [InlineData(GoodsIds.StrawHat, 2, -8, true)] // three bring an islander home
    [InlineData(GoodsIds.SkyLantern, 4, -8, false)] // the last of its chain
    public void A_drop_beside_others_of_its_kind_says_what_would_merge_them(int goodsId, int others, int from, bool isTold)
    {
        Cell beside = new(-5, others - 3);
        Beach.Given.Items(goodsId, Given.Row[..others]);
        var last = Beach.Given.Item(goodsId, beside with { X = from });
        Beach.Drag(last, beside);
        if (isTold)
            Beach.SavePicture($"beside-{others}");
        Assert.Equal((beside, isTold), (last.Location, Beach.Reads("Drop one onto another")));
    }

    [Theory]
    [InlineData(70, .9f)] // it goes from the edge to the cell beside it
    [InlineData(375, .3f)]
    public void The_board_stays_for_who_sets_an_item_down_near_the_edge(int grip, float seconds)
    {
        var cell = Given.Row[0];
        Beach.Given.Item(GoodsIds.LooseBrick, cell);
        var camera = Beach.Board!.BoardCamera;
        Vector2 start = new(600, grip),
            end = new(560, 75);
        Beach.PanTo(Beach.WorldOf(cell) - camera.ScreenToWorld(start) + camera.ScreenToWorld(new(667, 375)));
        Beach.Seconds(1);
        float height = camera.Transform.Position.Y;

        Beach.World.Input.Press(start);
        Beach.Seconds(.3);
        Beach.World.Input.Move(end);
        Beach.Seconds(seconds);
        Assert.Equal(height, camera.Transform.Position.Y, .02f);
        Beach.Seconds(1);
        Assert.InRange(camera.Transform.Position.Y, -100, height - 1);
        Beach.World.Input.Release(end);
    }

    [Fact]
    public void What_seems_to_ask_for_an_item_says_why_it_sends_it_back()
    {
        Cell place = new(-7, -1);
        var rock = Beach.Given.Item(GoodsIds.LampRock, place);
        Told(GoodsIds.WanderingTinker, place, "Still missing: Beacon Tower");
        rock.SetIntProperty(GoodsPropertyType.CastleFoundationPlaceNumber, GoodsModule.FoundationPlaces);
        Told(GoodsIds.WanderingTinker, place, "A worker starts here");
        Beach.Given.Item(GoodsIds.HoneyQuarry, place);
        Told(GoodsIds.WanderingTinker, place, "Drop him on a building site");
        Beach.Given.Item(GoodsIds.TheGreatLamp, place);
        Told(GoodsIds.Twig, place, "The lamp only takes");
        Beach.Given.Item(GoodsIds.StarHall, place);
        Told(GoodsIds.StarGlobe, place, "Every new Star Globe");
        Beach.Given.Item(GoodsIds.Twig, place, caught => caught.State = GoodsState.Unactivated);
        Told(GoodsIds.Twig, place, "Still caught");
        Told(GoodsIds.EmberStick, NearestFog(), "light against the fog");

        void Told(int dropped, Cell target, string reason)
        {
            var start = Given.Row[4];
            var item = Beach.Given.Item(dropped, start);
            Beach.Drag(item, target);
            Assert.Equal((start, true, reason), (item.Location, Beach.Reads(reason), reason));
            Beach.Seconds(3);
        }

        Cell NearestFog() =>
            Beach
                .Module<BlockModule>()
                .GetBlocks()
                .Where(block => Beach.Module<AreaModule>().GetArea(block.AreaId) is { State: not AreaState.Activated })
                .Select(block => block.Coords)
                .MinBy(cell => Vector2.Distance(Beach.PointOf(cell), Beach.PointOf(place)));
    }

    [Fact]
    public void Items_that_go_while_their_views_are_made_leave_nothing_behind()
    {
        foreach (var (wait, islander) in new[] { 1171003, 1172003, 1173004, 1174004 }.Index()) // each islander loads his own pictures
        {
            ulong id = Beach.Goods.AddSingleGoods(islander, new Cell(-5, -2), isPlayAppearAnim: false, delayTime: 1);
            Beach.Seconds((wait + 1) * WholeGame.Frame);
            Beach.Goods.RemoveSingleGoods(id, isDirect: true);
            Beach.Seconds(1);
            Beach.AssertHealthy();
        }
    }

    /// <summary>
    /// Random drags, taps and waits, mostly on items. Half of the drags go to an equal item, and new items keep being added.
    /// </summary>
    [Fact]
    public void Whatever_the_player_does_the_picture_agrees_with_the_rules()
    {
        var random = new Random(Options.Seed);
        Beach.Given.Items(GoodsIds.LooseBrick, Given.Row);
        for (int i = 1; i <= 1000; i++)
        {
            Beach.Given.WindowsClosed();
            var items = Beach.Items.Where(item => item.Interactive()).ToList();
            var item = items[random.Next(items.Count)];
            if (i % 10 == 0)
            {
                Beach.Goods.DropGoods(item.Location, new([GoodsIds.LooseBrick, GoodsIds.CopperPenny]), null);
                Beach.Board!.MoveSceneToLookGoods(item); // the drags also pan the board
                Beach.Seconds(2);
            }
            var alike = items.FindAll(other => other.GoodsId == item.GoodsId);
            var from = random.Next(5) == 0 ? Anywhere() : Beach.PointOf(item.Location);
            var to = random.Next(2) == 0 ? Anywhere() : Beach.PointOf(alike[random.Next(alike.Count)].Location);
            Beach.World.Input.Press(from);
            Beach.Seconds((random.Next(1, 4)) * WholeGame.Frame);
            if (random.Next(4) > 0)
            {
                Beach.World.Input.Move(Vector2.Lerp(from, to, .5f));
                Beach.Seconds((random.Next(1, 4)) * WholeGame.Frame);
                Beach.World.Input.Move(to);
                Beach.Seconds((random.Next(1, 4)) * WholeGame.Frame);
            }
            Beach.World.Input.Release(to);
            Beach.Seconds((random.Next(1, 20)) * WholeGame.Frame);
            if (i % 100 != 0)
                continue;
            Beach.Seconds(3);
            Beach.AssertHealthy();
        }

        Vector2 Anywhere() => new(random.Next(ScreenSize.Width), random.Next(ScreenSize.Height));
    }
}
