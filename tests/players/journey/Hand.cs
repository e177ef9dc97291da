using System.Numerics;
using GameEngine;
using Hotfix.Common;
using Hotfix.Engine.Views;
using Hotfix.Game.Entities;

namespace Tests.Players.Journey;

/// <summary>
/// The player's pointer. Unlike the harness's own actions these answer false when a window or a popup is in the way, which is no fault in a running
/// game. Each takes the time that a person needs for it.
/// </summary>
internal sealed class Hand(WholeGame game)
{
    /// <summary>Seconds in which a person finds the next thing and moves the pointer there.</summary>
    private const float AimSeconds = .6f;

    /// <summary>Seconds for which an item that could not be hit is left alone.</summary>
    private const int AvoidSeconds = 20;

    private readonly Dictionary<ulong, DateTimeOffset> _avoided = [];

    /// <summary>Taps and drags so far.</summary>
    public int Actions { get; private set; }

    /// <summary>Told of what could not be hit although no window was open.</summary>
    public Action<string>? Missed { get; set; }

    public bool IsInterrupted => game.IsOpen<UIPanel>();

    public bool Avoids(GoodsEntity item) => _avoided.TryGetValue(item.EntityId, out var until) && game.World.Time.Now < until;

    public bool Tap(GoodsEntity item)
    {
        if (Reach(item) is not { } point)
            return false;
        game.Tap(point);
        return true;
    }

    /// <summary>Taps an item and then a button of the popup or window that this opens.</summary>
    public bool Tap(GoodsEntity item, string button) => Tap(item) && (Tap(button) || Miss(item, button));

    /// <summary>Waits a moment for a button to be shown and at rest.</summary>
    public bool Tap(string path, double patience = 1.5) => Tap(() => game.FindAll(path), patience);

    public bool Tap(SceneObject target, double patience = 1.5) => Tap(() => target != null ? [target] : [], patience);

    public void Tap(Vector2 point)
    {
        Aim();
        game.Tap(point);
    }

    /// <summary>Pans to something that stands on the board and is no item, such as a sign or a bubble, and taps it.</summary>
    public bool TapOnBoard(SceneObject target)
    {
        if (!game.CanTap(target))
            game.PanTo(target.Transform.Position);
        return Tap(target, patience: .5);
    }

    public bool Drag(GoodsEntity item, Cell to)
    {
        game.PanTo(item.Location, to);
        if (Reach(item) is not { } point)
            return false;
        game.Drag(item.Location, point, to);
        return true;
    }

    /// <summary>Carries a tool from its button to an item.</summary>
    public bool Drag(string tool, GoodsEntity item)
    {
        game.PanTo(item.Location);
        Aim();
        if (game.Find(tool) is not { } button || game.FindPoint(button) is not { } point)
            return Miss(item, tool);
        game.Carry(point, () => game.PointOf(item.Location));
        return true;
    }

    private bool Tap(Func<List<SceneObject>> find, double patience)
    {
        Aim();
        Vector2? point = null;
        if (!game.Try(IsAtRest, patience) && point == null)
            return false;
        game.Tap(point!.Value);
        return true;

        bool IsAtRest()
        {
            var before = point;
            point = find().Select(game.FindPoint).FirstOrDefault(found => found != null);
            return point is { } now && before is { } then && Vector2.Distance(now, then) < 3;
        }
    }

    private Vector2? Reach(GoodsEntity item)
    {
        Aim();
        game.PanTo(item.Location);
        Vector2? point = null;
        if (!game.Try(() => IsInterrupted || game.At(item.Location) != item || (point = game.FindPoint(item.Location)) != null, 1.5))
            Uncover(item);
        return point;
    }

    /// <summary>Picks the ripe bed whose bubble hides the item, or zooms out of a view so full that it has no ground to pan by.</summary>
    private void Uncover(GoodsEntity item)
    {
        var point = game.PointOf(item.Location);
        var cover = game.TopAt(point);
        if (cover?.Path.Contains("GoodsShowDropPopup", StringComparison.Ordinal) == true)
            game.Tap(point);
        else if (game.FindGround(default) == null)
            game.Zoom(notches: -10);
        Miss(item, $"at {point}, behind {cover?.Path}");
    }

    private bool Miss(GoodsEntity item, string what)
    {
        if (IsInterrupted)
            return false;
        _avoided[item.EntityId] = game.World.Time.Now.AddSeconds(AvoidSeconds);
        Missed?.Invoke($"{item.GoodsId} on {item.Location}: {what}");
        return false;
    }

    private void Aim()
    {
        Actions++;
        game.Step(AimSeconds);
    }
}
