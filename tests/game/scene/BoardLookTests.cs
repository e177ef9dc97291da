using GameEngine;
using Hotfix.Common;

namespace Tests.Game.Scenes;

/// <summary>Sorting, sizes and effects that keep the board readable.</summary>
public sealed class BoardLookTests : BeachTests
{
    private const int Brick = 1101001,
        ShedSite = 1101051,
        Manor = 1101009,
        Birch = 1132003,
        Chest = 1151002;

    [Fact]
    public void Size_tells_rank()
    {
        float Height(int goodsId, Cell cell)
        {
            var picture = Beach.PictureOf(Beach.Given.Item(goodsId, cell)).GetComponent<SpriteRenderer>()!;
            return picture.WorldBounds.Height * (1 - picture.Sprite!.Padding.Vertical / picture.Sprite.Size.Y);
        }

        Assert.InRange(Height(Manor, Given.Row[0]) / Height(Brick, Given.Row[2]), 2.5, 3.5);
    }

    /// <summary>What stuck out would take no touches.</summary>
    [Theory]
    [InlineData(Manor)]
    [InlineData(GoodsIds.OldOak)]
    [InlineData(GoodsIds.TheGreatLamp)]
    [InlineData(GoodsIds.Tansy)]
    public void The_largest_pictures_stay_within_the_reach_of_their_item(int goodsId)
    {
        var picture = Beach.PictureOf(Beach.Given.Item(goodsId, Given.Row[1]));
        var (item, bounds) = (picture.Transform.Parent!, picture.GetComponent<Renderer>()!.WorldBounds);
        Assert.InRange(Math.Max(bounds.Right - item.Position.X, bounds.Top - item.Position.Y), 1, item.Reach);
    }

    [Fact]
    public void A_held_item_leaves_its_shadow_and_comes_down_again()
    {
        var brick = Beach.Given.Item(Brick, Given.Row[2]);
        var picture = Beach.PictureOf(brick).GetComponent<Renderer>()!;
        var point = Beach.Reach(brick.Location);
        Beach.World.Input.Press(point);
        Beach.Seconds(.2);
        Assert.True(picture.Lift > .3f);

        Beach.World.Input.Release(point);
        Beach.Seconds(.2);
        Assert.Equal(0, picture.Lift);
    }

    [Fact]
    public void The_rounds_bar_lies_between_its_tree_and_the_item_in_front()
    {
        var tree = Beach.PictureOf(Beach.Given.Item(Birch, new(-5, -2))).GetComponent<Renderer>()!;
        var front = Beach.PictureOf(Beach.Given.Item(Manor, new(-6, -1))).GetComponent<Renderer>()!;
        var bar = Beach.Find("GridSliderPopup/PanelBG")!.GetComponent<Canvas>()!;

        Assert.Equal((1, 1), (Stage.Compare(bar, tree), Stage.Compare(front, bar)));
    }

    [Fact]
    public void The_gains_of_a_finished_building_follow_one_another()
    {
        Beach.Tap(Beach.Given.Item(ShedSite, Given.Row[1]));
        Beach.Tap("BuildPopup/ButtonSend");
        Beach.Tap("ButtonFree");
        var read = new HashSet<string>();
        for (int frame = 0; frame < 240; frame++)
        {
            Beach.Step();
            var clear = Beach.FindAll("ResourceAddPopup/TextAdd").FindAll(number => number.Transform.Tint.Color.A > .9f);
            Assert.True(clear.Count < 2);
            read.UnionWith(clear.SelectMany(Beach.TextsOf));
        }

        Assert.Equal(2, read.Count);
    }

    [Fact]
    public void An_emptied_chest_springs_open_and_is_gone()
    {
        Beach.Tap(Beach.Given.Item(Chest, Given.Row[2]));
        Beach.Tap("BoxOpenDialog/ButtonGreen");
        Beach.Seconds(.3);
        Assert.EndsWith("chest_2_lid.png", Beach.Find("Box/Lid")!.GetComponent<SpriteRenderer>()!.Sprite!.Path);

        Beach.Seconds(2);
        Assert.False(Beach.IsShown("Box/Lid"));
    }
}
