using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Album;

/// <summary>One entry of the album: its title and the photos of its chain; opened with a <see cref="PhotoContext"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/PhotoAlbum/Prefabs/PhotoGoodsList.prefab", loadSync: true)]
public sealed class PhotoGoodsList : UIItem
{
    public const int PerLineItemsCount = 6;
    private const float TitleHeight = 60,
        ItemHeight = 190;

    [Component("TextName")]
    public UIText TextName = null!;

    [Component("TextNote")]
    public UIText TextNote = null!;

    /// <summary>A drawing for the right page, where a short chain leaves it empty.</summary>
    [GameObject("Route")]
    public SceneObject Route = null!;

    [Component("GridScrollView")]
    public RectTransform GridScrollView = null!;

    [Component("/")]
    public RectTransform Self = null!;

    [SubView("GridScrollView/Viewport/Content")]
    public UILayoutGroup<PhotoGoodsItem> Content = null!;

    private PhotoContext _data;
    private List<int> _goodsIds = [];

    /// <summary>The end of the chain, which the page may not show.</summary>
    private int _lastId;

    /// <summary>Ties the grid to the page's scroll view, so that only photos inside its viewport get views.</summary>
    public void SetLayoutGroup(ScrollRect page, RectTransform viewport) =>
        (Content.LayoutGroup.ScrollRect, Content.LayoutGroup.Viewport) = (page, viewport);

    public void UpdateView()
    {
        if (_data.DataConfig is not { } entry)
            return;
        TextName.SetLocalizeId(entry.Name);
        TextNote.SetLocalizeId(entry.Describe);
        var album = GetModule<PhotoAlbumModule>();
        (_goodsIds, _lastId) = (album.GetPhotos(entry.Id), album.GetLastId(album.GetGoodsList(entry.Id)));
        Route.Active = _goodsIds.Count <= PerLineItemsCount / 2;
        SetListSize();
        InitLayoutGroup().Forget();
    }

    protected override void OnActivate() => Content.SetItemEnabledAction(ItemEnabled);

    protected override Task<bool> OnOpen(object? context)
    {
        _data = (PhotoContext)context!;
        return base.OnOpen(context);
    }

    /// <summary>Waits a frame until the page has laid out its lists; before that, all of them would count as visible.</summary>
    private async Task InitLayoutGroup()
    {
        await Wait.NextFrame(GetDestroyCancellationToken());
        Content.ItemCount = _goodsIds.Count;
        Content.ForceRebuildItems(immediately: false);
    }

    private void SetListSize()
    {
        int rows = (_goodsIds.Count + PerLineItemsCount - 1) / PerLineItemsCount;
        GridScrollView.SetHeight(rows * ItemHeight);
        Self.SetHeight(rows * ItemHeight + TitleHeight);
    }

    private async Task ItemEnabled(PhotoGoodsItem item, int index)
    {
        if (await item.Open())
            item.SetData(new(_goodsIds[index], index, Root: _data.RootTransform, Type: _data.Type, IsLast: _goodsIds[index] == _lastId));
    }
}
