/*
 * Asks the input system what lies under a point and compares the names from front to back. Most
 * tests stack objects over the middle of the screen, where ExpectHits looks, and so check both
 * which objects are hit and in what order. Canvas pictures come from the test screen, while board
 * items are built here with colliders and need a camera to be found.
 */
using System.Numerics;
using GameEngine;

namespace Tests.Engine.Input;

/// <summary>Which of several overlapping objects a tap hits.</summary>
public sealed class HitTests : IDisposable
{
    private static readonly Vector2 _middle = new(ScreenSize.Width / 2f, ScreenSize.Height / 2f);
    private readonly TestScreen _screen = new();

    public void Dispose() => _screen.Dispose();

    /// <summary>
    /// Compares the complete list, so an unexpected hit fails as well. Without names it expects no
    /// hit at all.
    /// </summary>
    private void ExpectHits(params string[] frontToBack)
    {
        var hits = new List<SceneObject>();
        _screen.Game.Loop.Input.GetHits(_middle, hits);
        Assert.Equal(frontToBack, hits.Select(hit => hit.Name));
    }

    private static SceneObject AddItem(string name, float y, string layer = SortingLayers.Goods)
    {
        // A collider of 4 by 4 reaches 2 up and down, so items moved by up to 1.5 still cover the
        // middle. The flat z scale must not keep them from being hit.
        var item = new SceneObject(name) { Transform = { Position = new(0, y, 0), LocalScale = new(1, 1, 0) } };
        item.AddComponent<SortRoot>();
        item.AddComponent<BoxCollider>().Size = new(4, 4);
        // The picture sits on a child, yet the item is what gets hit. The child's layer still
        // decides the order of the whole item.
        new SceneObject("picture", item.Transform).AddComponent<SpriteRenderer>().SortingLayer = layer;
        return item;
    }

    [Fact]
    public void Canvases_lie_before_the_board_and_later_children_before_earlier_ones()
    {
        new SceneObject("BoardCamera").AddComponent<Camera>();
        var popups = TestScreen.AddCanvas("popups");
        _screen.AddPicture("popup", 50, 50, popups);
        AddItem("far", 1);
        AddItem("near", -1);
        AddItem("lifted", 1.5f, SortingLayers.Operation);
        var window = _screen.AddPicture("window", 500, 500);
        _screen.AddPicture("first", 50, 50, window);
        _screen.AddPicture("second", 50, 50, window);
        // On the board the lower item lies in front, so "near" at -1 comes before "far" at 1.
        // "lifted" is the highest of them but its layer puts it first.
        ExpectHits("second", "first", "window", "popup", "lifted", "near", "far");
        Assert.True(_screen.Game.Loop.Input.IsOverInterface(_middle));

        window.Object.Destroy();
        popups.Object.Active = false;
        ExpectHits("lifted", "near", "far");
        // Board items are still hit here, but they do not count as interface.
        Assert.False(_screen.Game.Loop.Input.IsOverInterface(_middle));
    }

    [Fact]
    public void Only_what_can_be_touched_is_hit()
    {
        // Being invisible does not prevent a hit: neither a clear colour nor an alpha of 0 does.
        var transparent = _screen.AddPicture("transparent", 50, 50);
        transparent.GetComponent<Image>()!.Color = Color.Clear;
        transparent.Object.AddComponent<CanvasGroup>().Alpha = 0;
        _screen.AddPicture("flat", 50, 50).LocalScale = new(.8f, .8f, 0); // the z scale is ignored
        _screen.Add("area", 50, 50).Object.AddComponent<TouchArea>();
        _screen.Add("button without a picture", 50, 50).Object.AddComponent<Button>();

        _screen.AddPicture("touch off", 50, 50).GetComponent<Image>()!.TakesTouches = false;
        _screen.AddPicture("inactive", 50, 50).Object.Active = false;
        _screen.AddPicture("disabled", 50, 50).GetComponent<Image>()!.Enabled = false;
        _screen.AddPicture("squeezed", 50, 50).LocalScale = Vector3.Zero;
        // 50 wide and moved by 26, it begins 1 unit to the right of the middle.
        _screen.AddPicture("beside", 50, 50, x: 26);
        // The window covers 10 to 110 right of the middle. Its child is wide enough to reach the
        // middle, but the mask cuts it off there.
        var window = _screen.Add("window", 100, 100, x: 60);
        window.Object.AddComponent<Mask>();
        _screen.AddPicture("clipped", 500, 50, window);
        ExpectHits("button without a picture", "area", "flat", "transparent");
    }

    [Theory]
    [InlineData(0, .7f, true)]
    [InlineData(.9f, .9f, false)] // beside a slanted side
    [InlineData(0, -.5f, false)] // in the concave part
    [InlineData(.9f, -.9f, true)]
    public void A_polygon_is_hit_inside_its_outline(float x, float y, bool isHit)
    {
        new SceneObject("BoardCamera") { Transform = { Position = new(3, 2, -10) } }
            .AddComponent<Camera>()
            .Size = 5;
        // Places the fog so that the point (x, y) of its outline lies under the camera's centre:
        // at scale 2 the offset is twice the point. The outline is an arrowhead with a notch from
        // below up to (0, 0), so (0, -.5) is outside although its bounding box contains it.
        var fog = new SceneObject("fog") { Transform = { Position = new(3 - x * 2, 2 - y * 2, 0), LocalScale = new(2) } };
        var outline = fog.AddComponent<PolygonCollider>();
        outline.Points = [new(-1, -1), new(0, 0), new(1, -1), new(0, 1)];
        ExpectHits(isHit ? ["fog"] : []);
        outline.Enabled = false;
        ExpectHits();
    }

    [Fact]
    public void The_borders_around_the_screen_hit_nothing()
    {
        _screen.AddPicture("huge", 5000, 5000);
        var hits = new List<SceneObject>();
        // The picture extends far past the screen, so only the position decides: x = -1 lies
        // outside the screen and x = 1 inside.
        _screen.Game.Loop.Input.GetHits(new(-1, 300), hits);
        Assert.Empty(hits);
        _screen.Game.Loop.Input.GetHits(new(1, 300), hits);
        Assert.Single(hits);
    }
}
