/*
 * Connects a view method to an item signal of a recycling list. The abstract class does the work,
 * and the two sealed classes only choose the signal.
 */
using System.Reflection;
using GameEngine;
using Ostrel.UI.Layout.Poolable;

namespace Hotfix.Engine.Views;

/// <summary>Binds the item events of a recycling list. Range bindings are not supported.</summary>
public abstract class LayoutItemBinding(Func<UIPoolableLayoutGroup, Signal<RectTransform, int>> signalOf)
    : EventBinding<UIPoolableLayoutGroup>
{
    protected override void Bind(UIPoolableLayoutGroup list, View view, MethodInfo method, ComponentEventAttribute attribute, int? index)
    {
        // Position 0 belongs to a range as well, so the test is for null.
        if (index is not null)
            throw new NotImplementedException($"{view.GetType()}.{method.Name}: lists cannot be bound as a range");
        signalOf(list).Clear();
        // The method must take a RectTransform and an int, in that order.
        signalOf(list).Add(Connect<RectTransform, int>(view, method));
    }
}

public sealed class ItemEnabledBinding() : LayoutItemBinding(static list => list.OnItemEnabled);

public sealed class ItemDisabledBinding() : LayoutItemBinding(static list => list.OnItemDisabled);
