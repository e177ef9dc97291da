using System.Numerics;

namespace Hotfix.Game.Behaviours;

/// <summary>Makes the board scroll while something is dragged near the edge of the screen.</summary>
public sealed class EdgeScroll
{
    /// <summary>How far a drag that begins near an edge must go towards it, in units of the screen, until the board scrolls.</summary>
    private const float Push = 20;

    private Vector2? _start;
    private Vector2 _speed,
        _heldBack;

    public bool IsScrolling => _speed != Vector2.Zero;

    /// <summary>
    /// Announces the speed for this pointer position if it has changed. What is picked up near an edge mostly goes to a place beside it, so
    /// the board waits until the pointer has left that edge or pushes against it.
    /// </summary>
    public void Follow(Vector2 screenPoint)
    {
        var speed = BoardUtils.CalculateSpeed(screenPoint);
        if (_start == null)
            (_start, _heldBack) = (screenPoint, speed);
        var way = _start.Value - screenPoint;
        _heldBack = new(HoldBack(_heldBack.X, speed.X, way.X), HoldBack(_heldBack.Y, speed.Y, way.Y));
        speed -= _heldBack;
        if (speed != _speed)
            Announce(speed);
    }

    public void Stop()
    {
        _start = null;
        Announce(Vector2.Zero);
    }

    private static float HoldBack(float heldBack, float speed, float way) =>
        speed == heldBack && way * MathF.Sign(speed) < Push ? heldBack : 0;

    private void Announce(Vector2 speed)
    {
        _speed = speed;
        GameEvents.Dispatcher.DispatchEvent((int)SysEventIdDef.BoardChangeSpeed, speed);
    }
}
