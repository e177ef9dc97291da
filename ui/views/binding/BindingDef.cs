using System.Numerics;
using Ostrel.UI;

namespace Hotfix.Engine.Views;

public static class BindingDef
{
    public static IReadOnlyDictionary<ViewEventType, EventBinding> EventBindingHandles { get; } =
        new Dictionary<ViewEventType, EventBinding>
        {
            [ViewEventType.ButtonClick] = new UIButtonEventBinding(),
            [ViewEventType.LayoutItemEnabled] = new LayoutItemBinding(static list => list.OnItemEnabled),
            [ViewEventType.LayoutItemDisabled] = new LayoutItemBinding(static list => list.OnItemDisabled),
            [ViewEventType.ToggleValueChange] = new ValueEventBinding<UIToggle, bool>(static toggle => toggle.Changed),
            [ViewEventType.ScrollValueChange] = new ValueEventBinding<UIScrollRect, Vector2>(static scroll => scroll.Scrolled),
            [ViewEventType.ButtonSelectedChange] = new ValueEventBinding<UIButtonGroup, int>(static group => group.OnSelectedChanged),
            [ViewEventType.InputFieldEndEdit] = new ValueEventBinding<UIInputField, string>(static field => field.Ended),
        };
}
