using GameEngine;

namespace Hotfix.Game.UI.Common.UILayoutGroup;

/// <summary>
/// The views on the objects of a recycling list, by the index at which each object stands. An object that comes back for another item gets a
/// new view, so nothing of the old one is left.
/// </summary>
internal sealed class ItemViews<T>(View list)
    where T : UIItem
{
    private sealed class Slot
    {
        public T? View;
    }

    private readonly Dictionary<int, Slot> _slots = [];

    /// <summary>Fills a new view.</summary>
    public Func<T, int, Task>? EnabledAction { get; set; }

    /// <summary>Hears of a view that is about to end.</summary>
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
        if (_slots.GetValueOrDefault(index) != slot) // the object went to another item meanwhile
        {
            view?.Recycle();
            return;
        }
        slot.View = view;
        if (view is not null && EnabledAction is { } fill)
            await fill(view, index);
    }
}
