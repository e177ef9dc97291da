using System.Numerics;

namespace Hotfix.Game.Behaviours;

/// <summary>
/// Makes the board scroll while something is dragged near the edge of the screen. What is picked up there mostly goes to a place beside it, so
/// the board then waits until the pointer has left that edge or pushes against it.
/// </summary>
public sealed class EdgeScroll
{
    /// <summary>How far the pointer must go towards an edge near which the drag began.</summary>
    private const float Push = 20;

    private Vector2 _start,
        _heldBack,
        _speed;

    public bool IsScrolling => _speed != Vector2.Zero;

    /// <param name="pressPoint">Where the dragged thing was gripped.</param>
    public void Begin(Vector2 pressPoint) => (_start, _heldBack) = (pressPoint, BoardUtils.CalculateSpeed(pressPoint));

    /// <summary>Announces the speed for this pointer position if it has changed.</summary>
    public void Follow(Vector2 screenPoint)
    {
        var speed = BoardUtils.CalculateSpeed(screenPoint);
        var way = _start - screenPoint;
        _heldBack = new(HoldBack(_heldBack.X, speed.X, way.X), HoldBack(_heldBack.Y, speed.Y, way.Y));
        speed -= _heldBack;
        if (speed != _speed)
            Announce(speed);
    }

    public void Stop() => Announce(Vector2.Zero);

    private static float HoldBack(float heldBack, float speed, float way) =>
        speed == heldBack && way * MathF.Sign(speed) < Push ? heldBack : 0;

    private void Announce(Vector2 speed)
    {
        _speed = speed;
        GameEvents.Dispatcher.DispatchEvent((int)SysEventIdDef.BoardChangeSpeed, speed);
    }
}
