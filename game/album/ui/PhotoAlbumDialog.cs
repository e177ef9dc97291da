using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Home;
using Ostrel.UI;

namespace Hotfix.Game.UI.Album;

/// <summary>The album of the island on screen: a tab for each album type. A tap on the open tab leads to the next reward on its page.</summary>
[Asset("Assets/Bundles/UI/UIView/PhotoAlbum/Prefabs/PhotoAlbumDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class PhotoAlbumDialog : ListWindow
{
    private const float ButtonTabWidth = 111,
        ButtonTabSpace = 20,
        JumpSeconds = .5f,
        CoinSeconds = 2.5f;

    /// <summary>The page's edges fade over so many units, unless it is scrolled to about its top.</summary>
    private const float SoftEdge = 100,
        NearTop = .95f;

    [Component("SafeArea/ImageTitle/Text")]
    public UIText TextTitle = null!;

    [Component("SafeArea/PanelContainer")]
    public UIScrollRect PanelScrollRect = null!;

    [Component("SafeArea/PanelContainer/Viewport")]
    public Mask Viewport = null!;

    [Component("SafeArea/PanelContainer/Viewport/Content")]
    public RectTransform ContentRect = null!;

    [Component("SafeArea/CharacterContainer")]
    public RectTransform CharacterContainer = null!;

    [Component("SafeArea/GoodsTypes")]
    public UIButtonGroup GoodsTypes = null!;

    [Component("/")]
    public RectTransform Self = null!;

    /// <summary>Lies in front of the tabs while coins fly to it.</summary>
    [SubView("Gold", context: ResourceType.Gold)]
    public CoinAddCommon Gold = null!;

    private readonly PhotoAlbumModule _photoAlbumModule = GetModule<PhotoAlbumModule>();
    private readonly List<PhotoTabButtonItem> _tabs = [];
    private readonly List<PhotoGoodsList> _lists = [];
    private CharacterCollectionList? _character;
    private int _selected;
    private GameTimer? _coinTimer;

    /// <summary>Cursor over the entries with an unclaimed reward.</summary>
    private int _clickTabCount = -1;

    /// <summary>Incremented for each page build, so that a build overtaken by a tab change can stop.</summary>
    private int _pageNumber;

    protected override int CloseMilliseconds => 500;

    private int TabType => _tabs[_selected].GetTabType();
    private List<int> Entries => _photoAlbumModule.GetOpenTabInfo()[TabType + 1];

    [ComponentEvent("SafeArea/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("Button", ViewEventType.ButtonClick)]
    public Task OnCloseClick() => ClosePanel();

    [Event(EventIdDef.UIPlayEffect)]
    public void OnCoinsFly(IEvent e)
    {
        _coinTimer?.Cancel();
        Gold.ButtonAdd.Object.Active = false; // it would open the shop behind this window
        Gold.SetActive(true);
        _coinTimer = AttachTimer(CoinSeconds, () => Gold.SetActive(false));
    }

    public void OnTabClick(int index)
    {
        if (index == _selected)
        {
            RefreshPage();
            return;
        }
        GoodsTypes.SelectedIndex = _selected = index;
        UpdateTabPage().Forget();
    }

    /// <summary>Goes to the next entry with a reward.</summary>
    public void RefreshPage()
    {
        var rewards = _photoAlbumModule.GetHasRewardId(Entries);
        if (rewards.Count == 0)
            return;
        if (_character != null)
        {
            _character.RefreshPage();
            _character.UpdateView();
            return;
        }
        _clickTabCount = _clickTabCount + 1 < rewards.Count ? _clickTabCount + 1 : 0;
        if (_lists.ElementAtOrDefault(Entries.IndexOf(rewards[_clickTabCount])) is { } list)
            ScrollTo(list.Self);
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        TextTitle.SetLocalizeId(
            GetModule<SceneModule>().CurrentSceneId switch
            {
                SceneDef.MainSceneId => "ID_HANDBOOK_TITLE_0",
                SceneDef.MysterySceneId => "ID_HANDBOOK_TITLE_1",
                _ => "ID_800004",
            }
        );
        PanelScrollRect.Scrolled.Add(_ => SetRectMask());
        await CreateTabs();
        if (_tabs.Count > 0)
            await UpdateTabPage();
        return await base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        ClearPage();
        _tabs.ForEach(tab => tab.Recycle());
        return base.OnClose();
    }

    private async Task CreateTabs()
    {
        foreach (int albumType in _photoAlbumModule.GetOpenTabInfo().Keys.ToList())
        {
            if (await CreateSubView<PhotoTabButtonItem>(GoodsTypes.Transform) is not { } tab)
                continue;
            tab.SetIcon(albumType - 1, _tabs.Count);
            tab.SetHandler(OnTabClick);
            GoodsTypes.AddButtonToGroup(tab.Object, _tabs.Count);
            _tabs.Add(tab);
        }
        GoodsTypes.SelectedIndex = _selected;
        UpdateTabs();
    }

    private void UpdateTabs() =>
        ((RectTransform)GoodsTypes.Transform).SetWidth((_tabs.Count + 1) * ButtonTabSpace + _tabs.Count * ButtonTabWidth);

    private async Task UpdateTabPage()
    {
        ClearPage();
        int page = _pageNumber;
        var entries = Entries;
        if (entries.Exists(id => _photoAlbumModule.CheckHasCharacter(_photoAlbumModule.GetGoodsList(id))))
        {
            if (await AddToPage<CharacterCollectionList>(CharacterContainer, new(Self, null, entries, TabType)) is not { } islanders)
                return;
            _character = islanders;
            islanders.RefreshPage();
            islanders.UpdateView();
            return;
        }
        foreach (int id in entries)
        {
            if (
                await AddToPage<PhotoGoodsList>(ContentRect, new(Self, _photoAlbumModule.GetHandBookInfo(id), null, TabType))
                is not { } list
            )
                return;
            list.SetLayoutGroup(PanelScrollRect, (RectTransform)Viewport.Transform);
            list.UpdateView();
            _lists.Add(list);
        }
        GameLoop.Current.Layout.LayOut(ContentRect);
        RefreshPage();

        async Task<T?> AddToPage<T>(Transform parent, PhotoContext context)
            where T : UIItem
        {
            var part = await CreateSubView<T>(parent, context);
            if (page == _pageNumber)
                return part;
            part?.Recycle();
            return null;
        }
    }

    private void ClearPage()
    {
        _pageNumber++;
        _clickTabCount = -1;
        _lists.ForEach(list => list.Recycle());
        _lists.Clear();
        _character?.Recycle();
        _character = null;
        StopScrolling();
        ContentRect.AnchoredPosition = default;
        Viewport.Soft = default;
    }

    /// <summary>Brings a list to the top of the page, as far as the page's end allows.</summary>
    private void ScrollTo(RectTransform list)
    {
        float top = ContentRect.Rect.Top - list.LocalPosition.Y - list.Rect.Top,
            end = Math.Max(0, ContentRect.Size.Y - ((RectTransform)Viewport.Transform).Size.Y);
        StopScrolling();
        ContentRect.TweenAnchoredPosition(new(0, Math.Min(top, end)), JumpSeconds).OnComplete(SetRectMask);
    }

    private void StopScrolling()
    {
        PanelScrollRect.Stop();
        ContentRect.KillTweens();
    }

    private void SetRectMask() => Viewport.Soft = new(0, PanelScrollRect.VerticalNormalizedPosition >= NearTop ? 0 : SoftEdge);
}
