using GameEngine;

namespace Hotfix.Game.UI.Common.UILayoutGroup;

/// <summary>
/// The item views of a recycling list, by index. A reused object gets a new view, so that no state of the previous item remains.
/// </summary>
internal sealed class ItemViews<T>(View list)
    where T : UIItem
{
    private sealed class Slot
    {
        public T? View;
    }

    private readonly Dictionary<int, Slot> _slots = [];

    /// <summary>The callback that fills a new view.</summary>
    public Func<T, int, Task>? EnabledAction { get; set; }

    /// <summary>The callback that runs before a view is recycled.</summary>
    public Action<T, int>? DisabledAction { get; set; }

    public void Enable(RectTransform target, int index) => Show(target, index).Forget();

    public void Disable(RectTransform target, int index)
    {
        if (!_slots.Remove(index, out var slot) || slot.View is not { } view)
            return;
        DisabledAction?.Invoke(view, index);
        view.Recycle();
    }

    private async Task Show(RectTransform target, int index)
    {
        var slot = _slots[index] = new();
        var view = await list.ActivateSubViewByTransform<T>(target);
        if (_slots.GetValueOrDefault(index) != slot) // the object was reused for another item meanwhile
        {
            view?.Recycle();
            return;
        }
        slot.View = view;
        if (view is not null && EnabledAction is { } fill)
            await fill(view, index);
    }
}
