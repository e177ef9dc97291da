/*
 * Tries the helper methods for scene objects, rectangles and components on small hierarchies built
 * inside each test. No frame is ever stepped, so every effect has to be visible as soon as the
 * call returns. The loop is created before each test and disposed after it.
 */
using GameEngine;
using Ostrel.Core.Extensions;
using Ostrel.Core.Utils;

namespace Tests.Framework.Engine;

public sealed class ExtensionTests : IDisposable
{
    private readonly TestLoop _loop = new();

    public void Dispose() => _loop.Dispose();

    [Fact]
    public void Switches_reach_inactive_children()
    {
        var root = new SceneObject("Root");
        var hidden = new SceneObject("Hidden", root.Transform) { Active = false };
        var sprite = new SceneObject("Sprite", hidden.Transform).AddComponent<SpriteRenderer>();
        var image = new SceneObject("Image", hidden.Transform, rect: true).AddComponent<Image>();
        root.Transform.DisableAllRenderer();
        // The switch reaches the sprite below an inactive parent, but leaves the image alone,
        // which does not count as a renderer.
        Assert.Equal((false, true), (sprite.Enabled, image.Enabled));
        // The types passed are exceptions: the sprite is skipped here and comes back only with the
        // call that names none.
        root.Transform.EnableAllRenderer(typeof(SpriteRenderer));
        Assert.False(sprite.Enabled);
        root.Transform.EnableAllRenderer();
        Assert.True(sprite.Enabled);

        Assert.Equal("Root/Hidden/Sprite", sprite.Transform.GetHierarchyPath());
        // Hidden, Sprite and Image: inactive objects count, the root itself does not.
        Assert.Equal(3, root.Transform.GetAllChildrenCount());
        root.SetLayerRecursive(4);
        Assert.Equal((4, 4), (root.Layer, image.Object.Layer));
    }

    [Fact]
    public void Rectangles_that_only_touch_do_not_overlap()
    {
        static RectTransform Square(float x)
        {
            var rect = new SceneObject("Square", rect: true).Rect!;
            rect.SizeDelta = new(10, 10);
            rect.AnchoredPosition = new(x, 0);
            return rect;
        }
        // Squares of side 10 set 9 apart share a strip one unit wide; set 10 apart they share only
        // an edge.
        Assert.True(Square(0).OverlapsInWorldSpace(Square(9)));
        Assert.False(Square(0).OverlapsInWorldSpace(Square(10)));
    }

    [Fact]
    public void A_chain_of_objects_is_made_once()
    {
        // A path of separators alone contains no name, so nothing is made and null comes back.
        Assert.Null(GameObjectUtils.RecursiveCreateGameObject("//"));
        // The empty part between the two slashes is skipped, so both spellings lead to the same
        // object.
        var pool = GameObjectUtils.RecursiveCreateGameObject("Effects//Pool")!;
        Assert.Equal("Effects/Pool", pool.Path);
        Assert.Same(pool, GameObjectUtils.RecursiveCreateGameObject("Effects/Pool"));
    }

    [Fact]
    public void A_component_takes_over_the_state_of_its_like()
    {
        var from = new SceneObject("A").AddComponent<AudioSource>();
        var to = new SceneObject("B").AddComponent<AudioSource>();
        from.StartTime = 3;
        // The target itself is returned, which allows chaining; a source of another type gives
        // null.
        Assert.Same(to, to.GetCopyOf(from));
        Assert.Equal(3, to.StartTime);
        Assert.Null(to.GetCopyOf<Component>(from.Transform));
    }
}
