using Ostrel.UI.Layout.Poolable;

namespace Hotfix.Game.UI.Common.UILayoutGroup;

/// <summary>A <see cref="UILayoutGroup{T}"/> in rows, with banners between them that are views, too.</summary>
public class UIGridLayoutGroupWithBanner<T1, T2> : UIItem
    where T1 : UIItem
    where T2 : UIItem
{
    [Component("/")]
    public UIPoolableBannerGridLayoutGroup LayoutGroup = null!;
    private readonly ItemViews<T1> _items;
    private readonly ItemViews<T2> _banners;

    public UIGridLayoutGroupWithBanner() => (_items, _banners) = (new(this), new(this));

    public int ItemCount
    {
        get => LayoutGroup.ItemCount;
        set => LayoutGroup.ItemCount = value;
    }

    public void ForceRebuildItems(bool immediately) => LayoutGroup.ForceRebuildItems(immediately);

    public void ClearItems() => LayoutGroup.ClearItems();

    /// <summary>The items before which a banner stands. The list gets sorted.</summary>
    public void SetBannerIndex(List<int> indexes) => LayoutGroup.BannerIndexes = indexes;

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
        LayoutGroup.ItemCount = 0;
        LayoutGroup.ClearItems();
        LayoutGroup.OnItemEnabled.Remove(_items.Enable);
        LayoutGroup.OnItemDisabled.Remove(_items.Disable);
        LayoutGroup.OnBannerEnabled.Remove(_banners.Enable);
        LayoutGroup.OnBannerDisabled.Remove(_banners.Disable);
        return base.OnClose();
    }
}
