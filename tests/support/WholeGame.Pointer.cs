using System.Numerics;
using GameEngine;
using Hotfix.Game.UI.Popup;

namespace Tests;

/// <summary>
/// Pointer and keyboard input. A target must be visible, on the screen and the topmost hit; these methods wait briefly for that.
/// </summary>
public sealed partial class WholeGame
{
    private const double TargetPatience = 3;

    /// <summary>Taps at one place that follow each other faster are a double click, whose second half reaches only what took the first.</summary>
    private const double DoubleClickPause = .5;

    private static readonly Rect _screen = new(0, 0, ScreenSize.Width, ScreenSize.Height);

    /// <summary>The points at which hitting a target is tried, as fractions of its size, centre first.</summary>
    private static readonly Vector2[] _spots =
    [
        .. (from x in new[] { .5f, .3f, .7f, .1f, .9f } from y in new[] { .5f, .3f, .7f, .1f, .9f } select new Vector2(x, y)).OrderBy(
            spot => Vector2.Distance(spot, new(.5f))
        ),
    ];

    private readonly List<SceneObject> _hits = [];
    private (Vector2 Point, double Time) _lastTap;

    /// <summary>Taps the first object of this path that can be hit.</summary>
    public void Tap(string path) => Tap(PointOf(path));

    public void Tap(SceneObject target) => Tap(PointOf(target));

    /// <summary>Taps a screen point; y grows upwards. A second tap at the same place waits as long as a person who means it.</summary>
    public void Tap(Vector2 point)
    {
        double since = Loop.Clock.RealTime - _lastTap.Time,
            pause = TappedAt(point)?.GetComponentInParent<Deliberate>() == null ? DoubleClickPause : 2;
        if (since >= 0 && since < pause && Vector2.Distance(point, _lastTap.Point) < 20)
            Seconds(pause - since);
        Hold(point, FrameLength);
        _lastTap = (point, Loop.Clock.RealTime);
    }

    /// <summary>Two taps, as far apart as those of a person who double-clicks out of habit.</summary>
    public void DoubleTap(string path) => DoubleTap(PointOf(path));

    public void DoubleTap(Vector2 point)
    {
        Tap(point);
        Seconds(.2);
        Hold(point, FrameLength);
    }

    public void Hold(string path, double seconds) => Hold(PointOf(path), seconds);

    public void Hold(Vector2 point, double seconds)
    {
        World.Input.Press(point);
        Seconds(seconds);
        World.Input.Release(point);
        Step();
    }

    public void Drag(Vector2 from, Vector2 to)
    {
        World.Input.Press(from);
        Step();
        MovePointer(from, to);
        World.Input.Release(to);
        Step();
    }

    /// <summary>Turns the wheel over an object; negative values scroll down.</summary>
    public void Scroll(string path, float notches)
    {
        World.Input.Wheel(PointOf(path), notches);
        Seconds(.5);
    }

    /// <summary>Turns the wheel over a list, down to its end and then up, until the wanted object can be hit.</summary>
    public SceneObject ScrollTo(string listPath, Func<SceneObject?> wanted)
    {
        for (int turn = 0; turn < 120; turn++)
        {
            if (wanted() is { } found && Hits(found, ScreenPoint(found, _spots[0])))
                return found;
            Scroll(listPath, turn < 60 ? -1 : 1);
        }
        Fail($"Scrolling {listPath} does not bring what is wanted.");
        return null;
    }

    /// <summary>Types into the input field that was tapped last.</summary>
    public void Type(string text)
    {
        World.Input.Type(text);
        Step();
    }

    public void Press(Key key, bool control = false)
    {
        World.Input.Press(key, control);
        Step();
    }

    /// <summary>Whether a tap would currently reach an object of this path.</summary>
    public bool CanTap(string path) => FindAll(path).Exists(CanTap);

    public bool CanTap(SceneObject target) => FindPoint(target) != null;

    /// <summary>The topmost object at a screen point.</summary>
    public SceneObject? TopAt(Vector2 point)
    {
        Loop.Input.GetHits(point, _hits);
        return _hits.FirstOrDefault();
    }

    /// <summary>The object that would handle a tap at this point. A popup's backdrop passes taps on.</summary>
    public SceneObject? TappedAt(Vector2 point)
    {
        Loop.Input.GetHits(point, _hits);
        return _hits.Find(hit => hit.GetComponent<Backdrop>() == null);
    }

    public Vector2 PointOf(string path) => WaitForPoint(() => FindAll(path), path);

    public Vector2 PointOf(SceneObject target) =>
        WaitForPoint(() => target != null && target.ActiveInHierarchy ? [target] : [], target.Path);

    /// <summary>Waits for a moving target to come to rest; one that never stops is taken where it is.</summary>
    private Vector2 WaitForPoint(Func<List<SceneObject>> find, string name)
    {
        Vector2? point = null;
        int frames = 0;
        Try(
            () =>
            {
                var before = point;
                point = find().Select(FindPoint).FirstOrDefault(found => found != null);
                return point is { } now && before is { } then && (Vector2.Distance(now, then) < 1 || ++frames > 60);
            },
            TargetPatience
        );
        if (point is { } reached)
            return reached;
        if (find() is not [var target, ..])
        {
            Fail($"{name} is not shown.");
            return default;
        }
        var middle = ScreenPoint(target, _spots[0]);
        Fail(
            !_screen.Contains(middle) ? $"{name} lies off the screen, at {middle}."
            : TopAt(middle) is { } front ? $"{name} cannot be hit: the pointer meets {front.Path}."
            : $"{name} takes no touches."
        );
        return default;
    }

    /// <summary>Returns a point at which the target is currently the topmost hit, or null.</summary>
    public Vector2? FindPoint(SceneObject target)
    {
        foreach (var spot in _spots)
            if (ScreenPoint(target, spot) is var point && Hits(target, point))
                return point;
        return null;
    }

    /// <summary>Whether the point hits the target, one of its descendants, or the button that the target belongs to.</summary>
    private bool Hits(SceneObject target, Vector2 point)
    {
        if ((target.GetComponent<Backdrop>() == null ? TappedAt(point) : TopAt(point)) is not { } top)
            return false;
        var clicked = PointerDelivery.FindHandler(top, PointerEventKind.Click);
        if (clicked?.GetComponent<Button>() is { Interactable: false })
            return false;
        // A nested button consumes the click.
        if (clicked != null && PointerDelivery.FindHandler(target, PointerEventKind.Click) == target)
            return clicked == target;
        return IsWithin(top, target) || top == clicked && IsWithin(target, top);
    }

    /// <summary>Converts a point given as fractions of the target's size to screen coordinates.</summary>
    public Vector2 ScreenPoint(SceneObject target, Vector2 spot)
    {
        var local = target.Rect is { Rect: var rect } ? rect.Center + (spot - new Vector2(.5f)) * rect.Size : (spot - new Vector2(.5f)) * 2;
        var world = target.Transform.ToWorld(new(local, 0));
        return (target.GetComponentInParent<Canvas>()?.Camera ?? Loop.Stage.WorldCamera!).WorldToScreen(world);
    }

    private void MovePointer(Vector2 from, Vector2 to)
    {
        for (int i = 1; i <= 6; i++)
        {
            World.Input.Move(Vector2.Lerp(from, to, i / 6f));
            Step();
        }
    }

    private static bool IsWithin(SceneObject inner, SceneObject outer)
    {
        for (var at = inner.Transform; at != null; at = at.Parent)
            if (at.Object == outer)
                return true;
        return false;
    }
}
