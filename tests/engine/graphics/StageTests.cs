/*
 * Counts the quads of a headless frame to find out what the stage draws and what it leaves out.
 * The constructor sets up a camera and a picture below a parent item, both at the origin, so by
 * default one quad is in view. Tests then move, cover or reparent things and look at the next
 * frame. They share QuadsOfNextFrame, which steps the loop itself, so each reading costs a frame.
 */
using System.Numerics;
using GameEngine;

namespace Tests.Engine.Graphics;

/// <summary>Objects that the stage culls must reappear as soon as they come into view.</summary>
public sealed class StageTests : IDisposable
{
    private static readonly Vector3 _farAway = new(100, 0, 0);

    private readonly TestLoop _game = new(content: true);
    private readonly Camera _camera;
    private readonly SceneObject _item;
    private readonly SpriteRenderer _picture;

    public StageTests()
    {
        _camera = new SceneObject("Camera").AddComponent<Camera>();
        _item = new("Item");
        _picture = new SceneObject("Picture", _item.Transform).AddComponent<SpriteRenderer>();
        _picture.Sprite = _game.Loop.Assets.MissingSprite;
    }

    public void Dispose() => _game.Dispose();

    private int QuadsOfNextFrame()
    {
        _game.Step();
        // A quad is two triangles, which makes 6 indices.
        return _game.World.Graphics.LastFrame.Indices.Length / 6;
    }

    [Theory]
    [InlineData("its parent moves")]
    [InlineData("it gets another parent")]
    [InlineData("it is shifted")]
    [InlineData("it grows")]
    [InlineData("the camera moves")]
    public void A_picture_off_the_screen_is_drawn_as_soon_as(string change)
    {
        _item.Transform.Position = _farAway;
        // Lets the stage settle on culling the picture first, so that the change below has to undo
        // an earlier decision.
        _game.Step(2);
        Assert.Equal(0, QuadsOfNextFrame());

        // Each change alone brings the picture back to the camera. Without keepWorld the picture
        // takes its local position at the origin; a size of 300 reaches from 100 back over it. The
        // last arm takes any other text, so a new row needs its own arm.
        Action bringIntoView = change switch
        {
            "its parent moves" => () => _item.Transform.Position = default,
            "it gets another parent" => () => _picture.Transform.SetParent(null, keepWorld: false),
            "it is shifted" => () => _picture.Shift = new(-_farAway.X, 0),
            "it grows" => () => _picture.Size = new(3 * _farAway.X),
            _ => () => _camera.Transform.Position = _farAway,
        };
        bringIntoView();
        Assert.Equal(1, QuadsOfNextFrame());
    }

    [Fact]
    public void A_picture_that_moves_from_a_canvas_to_the_board_and_back_is_drawn_once()
    {
        var canvas = new SceneObject("Canvas", rect: true).AddComponent<Canvas>();
        // Moving between a canvas and the board changes how the picture is drawn. It must leave
        // the old place and enter the new one in the same frame, or the count would be 2 or 0.
        foreach (var parent in new[] { canvas.Transform, null, canvas.Transform })
        {
            _item.Transform.SetParent(parent);
            Assert.Equal(1, QuadsOfNextFrame());
        }
        _item.Destroy();
        Assert.Equal(0, QuadsOfNextFrame());
    }

    [Fact]
    public void A_loop_off_the_screen_rests_and_is_up_to_date_when_it_is_seen()
    {
        // A fixed seed makes any random start of the clip the same in each run.
        _game.Loop.Clips.Random = new(1);
        (_item.Transform.Reach, _item.Transform.Position) = (2, _farAway);
        var animation = _picture.Object.AddComponent<Animation>();
        animation.Add("Idle", "drift");
        animation.Play("Idle");
        _game.Seconds(3.1);

        var poses = new HashSet<Pose?>();
        for (int i = 0; i < 32; i++)
        {
            _game.Step();
            poses.Add(_picture.Transform.Pose);
        }
        // A clip running at full rate would give a new pose in nearly every one of the 32 frames.
        // Two or three poses show that it rests but is still updated now and then.
        Assert.InRange(poses.Count, 2, 3);

        _camera.Transform.Position = _farAway;
        _game.Step();
        var shown = _picture.Transform.Pose;
        // Sampling now must change nothing, which proves that the very first visible frame already
        // had the pose of the present moment and not a stale one.
        animation.Sample();
        Assert.Equal(_picture.Transform.Pose, shown);
    }

    /// <summary>
    /// A fully opaque cover hides the picture, so only the cover's quad is left. At .9 the picture
    /// shines through and both are drawn.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(.9f, 2)]
    public void Nothing_is_drawn_behind_a_solid_screen(float alpha, int quads)
    {
        var cover = new SceneObject("Cover", rect: true);
        cover.Rect!.SizeDelta = new(ScreenSize.Width, ScreenSize.Height);
        // Brings the size in screen units down to world units, so that the cover fills the
        // camera's view exactly.
        cover.Transform.LocalScale = new(1 / ScreenSize.UnitsPerWorldUnit);
        cover.AddComponent<Canvas>().Camera = new SceneObject("Eye").AddComponent<Camera>();
        cover.AddComponent<Image>();
        cover.AddComponent<CanvasGroup>().Alpha = alpha;
        Assert.Equal(quads, QuadsOfNextFrame());
    }

    [Fact]
    public void Nothing_is_drawn_while_the_window_is_minimised()
    {
        _game.Input.Minimise();
        Assert.Equal(0, QuadsOfNextFrame());
        _game.Input.Restore();
        Assert.Equal(1, QuadsOfNextFrame());
    }
}
