using GameEngine;
using Ostrel.UI.Layout.Poolable;

namespace Hotfix.Game.UI.Common.UILayoutGroup;

/// <summary>
/// A recycling list of item views. Bind it to the content of a scroll view, set the enabled action, set <see cref="ItemCount"/> and call
/// <see cref="ForceRebuildItems"/>. Only visible items have a view.
/// </summary>
public class UILayoutGroup<T> : UIItem
    where T : UIItem
{
    [Component("/")]
    public UIPoolableLayoutGroup LayoutGroup = null!;
    private readonly ItemViews<T> _views;

    public UILayoutGroup() => _views = new(this);

    public int ItemCount
    {
        get => LayoutGroup.ItemCount;
        set => LayoutGroup.ItemCount = value;
    }

    /// <summary>Replaces the items with one for each entry and scrolls to the start.</summary>
    public void Show<TEntry>(IReadOnlyList<TEntry> entries, Func<T, TEntry, Task> fill)
    {
        ClearItems();
        SetItemEnabledAction((item, index) => fill(item, entries[index]));
        ItemCount = entries.Count;
        ForceRebuildItems(immediately: false);
    }

    /// <summary>Fills all visible items again, now or in the next frame.</summary>
    public void ForceRebuildItems(bool immediately) => LayoutGroup.ForceRebuildItems(immediately);

    public void ClearItems() => LayoutGroup.ClearItems();

    public void SetItemEnabledAction(Func<T, int, Task> action) => _views.EnabledAction = action;

    public void SetItemDisabledAction(Action<T, int> action) => _views.DisabledAction = action;

    [ComponentEvent("/", ViewEventType.LayoutItemEnabled)]
    public void OnItemEnabled(RectTransform target, int index) => _views.Enable(target, index);

    [ComponentEvent("/", ViewEventType.LayoutItemDisabled)]
    public void OnItemDisabled(RectTransform target, int index) => _views.Disable(target, index);

    protected override bool OnClose()
    {
        LayoutGroup.ItemCount = 0;
        LayoutGroup.ClearItems();
        return base.OnClose();
    }
}
