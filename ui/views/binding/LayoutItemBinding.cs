/*
 * Connects a view method to a signal of a recycling list, which the constructor's delegate picks,
 * and rejects range bindings with an exception.
 */
using System.Reflection;
using GameEngine;
using Ostrel.UI.Layout.Poolable;

namespace Hotfix.Engine.Views;

/// <summary>For the items of a recycling list. There are no ranges of lists.</summary>
internal sealed class LayoutItemBinding(Func<UIPoolableLayoutGroup, Signal<RectTransform, int>> signalOf)
    : EventBinding<UIPoolableLayoutGroup>
{
    protected override void Bind(UIPoolableLayoutGroup list, View view, MethodInfo method, ComponentEventAttribute mark, int? index)
    {
        if (index is not null)
            throw new NotImplementedException($"{view.GetType()}.{method.Name}: lists cannot be bound as a range");
        // Clearing first leaves this method as the signal's one listener when a view is bound
        // again.
        signalOf(list).Clear();
        signalOf(list).Add(Connect<RectTransform, int>(view, method));
    }
}
