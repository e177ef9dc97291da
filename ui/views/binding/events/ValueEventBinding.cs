/*
 * Connects a view method to a signal that carries one value. The abstract class clears the signal
 * and adds the method, while each sealed class only names the widget, the value type and the
 * signal.
 */
using System.Numerics;
using System.Reflection;
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Engine.Views;

/// <summary>Binds a widget event that carries one value.</summary>
public abstract class ValueEventBinding<TWidget, TValue>(Func<TWidget, Signal<TValue>> signalOf) : EventBinding<TWidget>
    where TWidget : Component
{
    protected override void Bind(TWidget widget, View view, MethodInfo method, ComponentEventAttribute attribute, int? index)
    {
        var signal = signalOf(widget);
        signal.Clear();
        if (index is { } i)
        {
            // In a range the position comes first: when the third toggle turns on, the method is
            // called with (2, true).
            var call = Connect<int, TValue>(view, method);
            signal.Add(value => call(i, value));
        }
        else
            signal.Add(Connect<TValue>(view, method));
    }
}

public sealed class UIToggleEventBinding() : ValueEventBinding<UIToggle, bool>(static toggle => toggle.Changed);

public sealed class UIScrollRectEventBinging() : ValueEventBinding<UIScrollRect, Vector2>(static scroll => scroll.Scrolled);

/// <summary>
/// In a range the method gets two ints, the group's position and then the signal's value.
/// </summary>
public sealed class UIButtonGroupEventBinding() : ValueEventBinding<UIButtonGroup, int>(static group => group.OnSelectedChanged);

public sealed class UIInputFieldEventBinding() : ValueEventBinding<UIInputField, string>(static field => field.Ended);
