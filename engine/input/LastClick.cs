using System.Numerics;

namespace GameEngine;

/// <summary>
/// Many people click twice out of habit. The second click belongs to what took the first: if something else lies there by then, such as the
/// background of the window that the first has opened, it is dropped.
/// </summary>
internal sealed class LastClick
{
    /// <summary>The longest pause within a double click.</summary>
    private const double Pause = .5;

    /// <summary>The distance within which two clicks are at one place. Neighbouring items on the board lie further apart.</summary>
    private const float Place = 20;

    private SceneObject? _taker;
    private Vector2 _position;
    private double _time = double.NegativeInfinity;

    /// <summary>Call this before the click is delivered, because its handler may already replace what lies there.</summary>
    public void Remember(PointerEvent click) =>
        (_taker, _position, _time) = (click.ClickHandler, click.PressPosition, GameLoop.Current.Clock.RealTime);

    /// <summary>
    /// Marks the press if it is a second click. Calls its click off if that belongs to something else, for longer if a <see cref="Deliberate"/>
    /// button would take it.
    /// </summary>
    public void Judge(PointerEvent press)
    {
        double pause = GameLoop.Current.Clock.RealTime - _time;
        bool isSamePlace = Vector2.Distance(press.PressPosition, _position) < Place;
        press.IsSecondClick = isSamePlace && pause < Pause;
        double wanted = press.ClickHandler?.GetComponent<Deliberate>() == null ? Pause : Deliberate.Pause;
        if (isSamePlace && pause < wanted && !ReferenceEquals(press.ClickHandler, _taker))
            press.CancelClick(); // a drag or a long press may still come of it
    }

    /// <summary>What has taken the click is something else from now on, if it lies within this object.</summary>
    public void Renew(SceneObject reused)
    {
        if (PointerInput.IsWithin(_taker, reused))
            _taker = null;
    }
}
