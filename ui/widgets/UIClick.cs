/*
 * Remembers where a lone press began and raises OnClick on release if the pointer has hardly
 * moved, so a press that turns into a drag is no click.
 */
using System.Numerics;
using GameEngine;

namespace Ostrel.UI;

/// <summary>Reports a press and release at exactly the same position.</summary>
public class UIClick : Component, IPointerDown, IPointerUp
{
    public sealed class ClickEvent : Signal;

    private const float SameSpot = .1f;

    private bool _start;
    private Vector2 _startPosition;

    public ClickEvent OnClick { get; } = new();

    /// <summary>While it is set, presses are ignored.</summary>
    public bool Pause { get; set; }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (Pause || GameLoop.Current.Input.TouchCount > 1)
            return;
        (_start, _startPosition) = (true, e.Position);
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        // Pause is read again here, so a pause set during the press cancels the click too.
        bool isClick = _start && !Pause && Vector2.Distance(_startPosition, e.Position) < SameSpot;
        _start = false;
        if (isClick)
            OnClick.Raise();
    }
}
