using System.Numerics;
using GameEngine;

namespace Tests.Engine.Input;

/// <summary>A canvas over an empty board, with helpers that tap and drag at the centre of rectangles.</summary>
public sealed class TestScreen : IDisposable
{
    public TestScreen()
    {
        var camera = new SceneObject("UICamera").AddComponent<Camera>();
        Canvas = AddCanvas("Canvas");
        Canvas.GetComponent<Canvas>()!.Camera = camera;
    }

    public TestLoop Game { get; } = new();
    public RectTransform Canvas { get; }

    public static RectTransform AddCanvas(string name)
    {
        var canvas = new SceneObject(name, rect: true) { Transform = { LocalScale = new(1 / ScreenSize.UnitsPerWorldUnit) } };
        canvas.Rect!.SizeDelta = new(ScreenSize.Width, ScreenSize.Height);
        canvas.AddComponent<Canvas>();
        return canvas.Rect;
    }

    /// <summary>Adds an object at an offset from its parent's centre.</summary>
    public RectTransform Add(string name, float width, float height, RectTransform? parent = null, float x = 0, float y = 0)
    {
        var rect = new SceneObject(name, parent ?? Canvas, rect: true).Rect!;
        rect.SizeDelta = new(width, height);
        rect.AnchoredPosition = new(x, y);
        return rect;
    }

    /// <summary>Adds an object with an image that receives touches.</summary>
    public RectTransform AddPicture(string name, float width, float height, RectTransform? parent = null, float x = 0, float y = 0)
    {
        var rect = Add(name, width, height, parent, x, y);
        rect.Object.AddComponent<Image>().TakesTouches = true;
        return rect;
    }

    /// <summary>The middle of a rectangle on the screen.</summary>
    public static Vector2 MiddleOf(RectTransform rect)
    {
        var middle = rect.ToWorld(new(rect.Rect.Center, 0));
        return rect.Object.GetComponentInParent<Canvas>()!.Camera!.WorldToScreen(middle);
    }

    public void Tap(RectTransform rect) => Tap(MiddleOf(rect));

    public void Tap(Vector2 at)
    {
        Game.Input.Tap(at);
        Game.Step();
    }

    /// <summary>Presses, moves in steps of one frame and releases.</summary>
    public void Drag(RectTransform rect, Vector2 way, int frames = 10)
    {
        var from = MiddleOf(rect);
        Game.Input.Press(from);
        for (int i = 1; i <= frames; i++)
        {
            Game.Input.Move(from + way * i / frames);
            Game.Step();
        }
        Game.Input.Release(from + way);
        Game.Step();
    }

    public void Dispose() => Game.Dispose();
}
