/*
 * Maps the kind named by a binding attribute to the object that does the binding, in one table for
 * fields and one for widget events. Both are built once, when the class is first used. Undefined
 * has no entry in either, so indexing with it throws KeyNotFoundException.
 */
namespace Hotfix.Engine.Views;

/// <summary>The binder of each kind of field and widget event. Binders have no state and are shared.</summary>
public static class BindingDef
{
    /// <summary>
    /// A new ComponentType needs an entry here before a field can be bound with it.
    /// </summary>
    public static IReadOnlyDictionary<ComponentType, IBinding> ComponentBindingHandles { get; } =
        new Dictionary<ComponentType, IBinding>
        {
            [ComponentType.SubView] = new SubViewBinding(),
            [ComponentType.GameObject] = new GameObjectBinding(),
            [ComponentType.Component] = new ComponentBinding(),
        };

    /// <summary>
    /// Getting and losing a list item are separate events with a binder each, although both pass a
    /// RectTransform and an index.
    /// </summary>
    public static IReadOnlyDictionary<ViewEventType, EventBinding> EventBindingHandles { get; } =
        new Dictionary<ViewEventType, EventBinding>
        {
            [ViewEventType.ButtonClick] = new UIButtonEventBinding(),
            [ViewEventType.LayoutItemEnabled] = new ItemEnabledBinding(),
            [ViewEventType.LayoutItemDisabled] = new ItemDisabledBinding(),
            [ViewEventType.ToggleValueChange] = new UIToggleEventBinding(),
            [ViewEventType.ScrollValueChange] = new UIScrollRectEventBinging(),
            [ViewEventType.ButtonSelectedChange] = new UIButtonGroupEventBinding(),
            [ViewEventType.InputFieldEndEdit] = new UIInputFieldEventBinding(),
        };
}
