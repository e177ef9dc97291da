/*
 * Connects a pooled grid to two ItemViews, one for the items and one for the banners, each with
 * its own table of views by index. Callers set the callbacks, the count and the banner indexes,
 * then ask for a rebuild. As the grid enables or disables an object, the matching ItemViews fills
 * or recycles its view.
 */
using Ostrel.UI.Layout.Poolable;

namespace Hotfix.Game.UI.Common.UILayoutGroup;

/// <summary>Like <see cref="UILayoutGroup{T}"/>, for a grid with banner views between its rows.</summary>
public class UIGridLayoutGroupWithBanner<T1, T2> : UIItem
    where T1 : UIItem
    where T2 : UIItem
{
    [Component("/")]
    public UIPoolableBannerGridLayoutGroup LayoutGroup = null!;
    private readonly ItemViews<T1> _items;
    private readonly ItemViews<T2> _banners;

    /// <summary>
    /// Both tables need this list to activate their sub-views, and a field initializer cannot refer
    /// to the instance.
    /// </summary>
    public UIGridLayoutGroupWithBanner() => (_items, _banners) = (new(this), new(this));

    public int ItemCount
    {
        get => LayoutGroup.ItemCount;
        set => LayoutGroup.ItemCount = value;
    }

    public void ForceRebuildItems(bool immediately) => LayoutGroup.ForceRebuildItems(immediately);

    public void ClearItems() => LayoutGroup.ClearItems();

    /// <summary>Sets the indexes of the items that have a banner before them. The list is sorted in place.</summary>
    public void SetBannerIndex(List<int> indexes) => LayoutGroup.BannerIndexes = indexes;

    /// <summary>
    /// One callback is held at a time: a later call replaces it and affects only views that are
    /// enabled afterwards.
    /// </summary>
    public void SetItemEnabledAction(Func<T1, int, Task> action) => _items.EnabledAction = action;

    public void SetItemDisabledAction(Action<T1, int> action) => _items.DisabledAction = action;

    public void SetBannerEnabledAction(Func<T2, int, Task> action) => _banners.EnabledAction = action;

    public void SetBannerDisabledAction(Action<T2, int> action) => _banners.DisabledAction = action;

    protected override Task<bool> OnOpen(object? context)
    {
        LayoutGroup.OnItemEnabled.Add(_items.Enable);
        LayoutGroup.OnItemDisabled.Add(_items.Disable);
        LayoutGroup.OnBannerEnabled.Add(_banners.Enable);
        LayoutGroup.OnBannerDisabled.Add(_banners.Disable);
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        // The list is emptied while the handlers are still attached, so that items disabled by the
        // clearing still have their views recycled.
        LayoutGroup.ItemCount = 0;
        LayoutGroup.ClearItems();
        LayoutGroup.OnItemEnabled.Remove(_items.Enable);
        LayoutGroup.OnItemDisabled.Remove(_items.Disable);
        LayoutGroup.OnBannerEnabled.Remove(_banners.Enable);
        LayoutGroup.OnBannerDisabled.Remove(_banners.Disable);
        return base.OnClose();
    }
}
