using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>
/// Makes the board scroll while something is dragged near the edge of the screen. It waits a moment, because the player may mean a cell there,
/// and longer where the drag began: what is picked up near an edge mostly goes to a place beside it.
/// </summary>
public sealed class EdgeScroll
{
    private const double Patience = .5,
        PatienceAtStart = 1.5;

    private double _waitsUntil;
    private Vector2 _speed;

    public bool IsScrolling => _speed != Vector2.Zero;

    private static double Now => GameLoop.Current.Clock.Time;

    /// <param name="pressPoint">Where the dragged thing was gripped.</param>
    public void Begin(Vector2 pressPoint) =>
        _waitsUntil = Now + (BoardUtils.CalculateSpeed(pressPoint) == Vector2.Zero ? Patience : PatienceAtStart);

    /// <summary>Announces the speed for this pointer position if it has changed. Needs a call in every frame of the drag.</summary>
    public void Follow(Vector2 screenPoint)
    {
        var speed = BoardUtils.CalculateSpeed(screenPoint);
        if (speed == Vector2.Zero)
            _waitsUntil = Now + Patience;
        if (speed != _speed && (IsScrolling || Now >= _waitsUntil))
            Announce(speed);
    }

    public void Stop() => Announce(Vector2.Zero);

    private void Announce(Vector2 speed)
    {
        _speed = speed;
        GameEvents.Dispatcher.DispatchEvent((int)SysEventIdDef.BoardChangeSpeed, speed);
    }
}
