/*
 * Makes a view method the one listener of a signal picked by the constructor's delegate.
 */
using System.Reflection;
using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>For widgets that tell of a new value.</summary>
internal sealed class ValueEventBinding<TWidget, TValue>(Func<TWidget, Signal<TValue>> signalOf) : EventBinding<TWidget>
    where TWidget : Component
{
    protected override void Bind(TWidget widget, View view, MethodInfo method, ComponentEventAttribute mark, int? index)
    {
        var signal = signalOf(widget);
        signal.Clear();
        if (index is { } i)
        {
            // In a range the method takes the position before the value, so the third widget
            // passes 2 first.
            var call = Connect<int, TValue>(view, method);
            signal.Add(value => call(i, value));
        }
        else
            signal.Add(Connect<TValue>(view, method));
    }
}
