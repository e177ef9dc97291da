using System.Numerics;

namespace Hotfix.Game.Behaviours;

/// <summary>Makes the board scroll while something is dragged near the edge of the screen.</summary>
public sealed class EdgeScroll
{
    private Vector2 _speed;

    public bool IsScrolling => _speed != Vector2.Zero;

    /// <summary>Announces the speed for this pointer position if it has changed.</summary>
    public void Follow(Vector2 screenPoint)
    {
        var speed = BoardUtils.CalculateSpeed(screenPoint);
        if (speed != _speed)
            Announce(speed);
    }

    public void Stop() => Announce(Vector2.Zero);

    private void Announce(Vector2 speed)
    {
        _speed = speed;
        GameEvents.Dispatcher.DispatchEvent((int)SysEventIdDef.BoardChangeSpeed, speed);
    }
}
