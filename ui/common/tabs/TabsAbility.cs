using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Common.UITabGroups;

/// <summary>
/// A tab bar. A page is created when it is first shown, refreshed on every show, and kept until the tab bar closes. The owner calls
/// <see cref="ChangePage"/> from <see cref="AddOnSelectChangedCallBack(Func{int, Task})"/>.
/// </summary>
public class TabsAbility : UIItem
{
    [Component("TabUIButtonGroup")]
    public UIButtonGroup ButtonGroup = null!;
    private readonly Dictionary<int, UIItem> _pages = [];
    private IReadOnlyList<Type> _classes = [];
    private int _currentTabIndex = -1;
    private Transform? _parent;
    private bool _pageSoundDisabled;

    /// <summary>The classes of the pages, one for each button.</summary>
    public void SetPageClasses(IReadOnlyList<Type> classes) => _classes = classes;

    public void SetPageParent(Transform parent) => _parent = parent;

    public void DisablePageSound() => _pageSoundDisabled = true;

    public void AddButtonToUIButtonGroup(SceneObject buttonObject, int index) => ButtonGroup.AddButtonToGroup(buttonObject, index);

    public void AddOnSelectChangedCallBack(Action<int>? action)
    {
        if (action != null)
            ButtonGroup.OnSelectedChanged.Add(action);
    }

    public void AddOnSelectChangedCallBack(Func<int, Task>? action)
    {
        if (action != null)
            ButtonGroup.OnSelectedChanged.Add(index => action(index).Forget());
    }

    public int GetSelectPageIndex() => _currentTabIndex;

    /// <summary>Selects the tab without raising an event or changing the page.</summary>
    public void SetSelectPageIndex(int index) => ButtonGroup.SelectedIndex = _currentTabIndex = index;

    public UIItem? GetPageByIndex(int index) => _pages.GetValueOrDefault(index);

    /// <summary>
    /// Returns false, and keeps the current page, when the new page cannot be shown. A page that is ready only after the player has gone on
    /// to another tab stays hidden.
    /// </summary>
    public async Task<bool> ChangePage(int index)
    {
        ButtonGroup.SelectedIndex = index;
        HidePage();
        bool isShown = false;
        try
        {
            isShown = await ShowPage(index);
        }
        finally
        {
            if (ButtonGroup.SelectedIndex != index)
            {
                GetPageByIndex(index)?.SetVisible(false);
                isShown = false;
            }
            else
            {
                if (!isShown)
                    GetPageByIndex(_currentTabIndex)?.SetVisible(true);
                SetSelectPageIndex(isShown ? index : _currentTabIndex);
            }
        }
        return isShown;
    }

    /// <summary>Returns false when the page cannot be created or its refresh fails.</summary>
    public async Task<bool> ShowPage(int index)
    {
        if (
            HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Cache) is not { } cache
            || await GetOrCreatePage(index, cache) is not { } page
        )
            return false;
        bool isReady = await page.Refresh();
        page.PlaceToParent(isReady && _parent != null ? _parent : cache);
        if (isReady)
            page.SetVisible(true);
        return isReady;
    }

    public void HidePage() => GetPageByIndex(_currentTabIndex)?.SetVisible(false);

    public void RefreshPage(int index) => GetPageByIndex(index)?.Refresh().Forget();

    public void RefreshSelectPage() => RefreshPage(_currentTabIndex);

    protected override void OnActivate()
    {
        base.OnActivate();
        ButtonGroup.OnSelectedChanged.Add(OnButtonGroupSelectedChanged);
    }

    protected override bool OnClose()
    {
        foreach (var page in _pages.Values)
            page.Recycle();
        _pages.Clear();
        _classes = [];
        _parent = null;
        _currentTabIndex = -1;
        ButtonGroup.ClearButtonList();
        return base.OnClose();
    }

    private void OnButtonGroupSelectedChanged(int index)
    {
        if (!_pageSoundDisabled)
            PlaySoundById(SoundIdDef.UIPageChange);
    }

    private async Task<UIItem?> GetOrCreatePage(int index, Transform cache)
    {
        if (GetPageByIndex(index) is { } known)
            return known;
        if (await CreateSubView(_classes[index], cache) is not UIItem page)
        {
            Logger.Error(LogTagDef.View, "TabPage Create Fail");
            return null;
        }
        if (!_pages.TryAdd(index, page))
            page.Recycle(); // a second tap has created it meanwhile
        return _pages[index];
    }
}
