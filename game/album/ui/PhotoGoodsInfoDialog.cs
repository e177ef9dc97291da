using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;

namespace Hotfix.Game.UI.Album;

/// <summary>Shows the merge chain of an item after a long press on the board; opened with the item.</summary>
[Asset("Assets/Bundles/UI/UIView/PhotoAlbum/Prefabs/PhotoGoodsInfoDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class PhotoGoodsInfoDialog : UIPanel
{
    public const int PerRawCount = 8;
    private const float AddWidth = 110.99f,
        BaseHeight = 160,
        AddHeight = 137.74f;

    [SubView("SafeArea/GoodsInfo/GridScrollView/Viewport/Content")]
    public UILayoutGroup<PhotoGoodsInSceneItem> Content = null!;

    [Component("SafeArea/GoodsInfo")]
    public RectTransform GoodsInfo = null!;

    private readonly PhotoAlbumModule _photoAlbumModule = GetModule<PhotoAlbumModule>();
    private List<int> _goodsList = [];
    private int _goodsId;

    [ComponentEvent("Button", ViewEventType.ButtonClick)]
    public void OnCloseClick() => Recycle();

    protected override async Task<bool> OnOpen(object? context)
    {
        if (context is not GoodsEntity item || _photoAlbumModule.FindGoodsIdList(item.GoodsId) is not { } chain)
            return false;
        (_goodsId, _goodsList) = (item.GoodsId, chain);
        SetScrollView();
        InitLayoutGroup();
        return await base.OnOpen(context);
    }

    private void SetScrollView() =>
        GoodsInfo.SizeDelta = new(
            Math.Min(_goodsList.Count, PerRawCount) * AddWidth,
            BaseHeight + (_goodsList.Count - 1) / PerRawCount * AddHeight
        );

    private void InitLayoutGroup()
    {
        Content.SetItemEnabledAction(ItemEnabled);
        Content.ItemCount = _goodsList.Count;
        Content.ForceRebuildItems(immediately: false);
    }

    private Task<bool> ItemEnabled(PhotoGoodsInSceneItem item, int index)
    {
        int highest = _photoAlbumModule.FindGoodsMaxIndex(_goodsId);
        return item.Open(
            new PhotoGoodsItemData(
                _goodsList[index],
                index,
                IsHasQuestion: highest == -1 || index > highest + 1,
                Type: _photoAlbumModule.GetType(_goodsId),
                IsLast: index == _goodsList.Count - 1,
                IsSelect: _goodsList[index] == _goodsId
            )
        );
    }
}
