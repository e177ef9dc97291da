using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.ItemIcon;

namespace Hotfix.Game.UI.Tasks;

/// <summary>One step of the chain that a task is about; opened with the goods id.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/MainTask/Prefabs/MainTaskGoodsItem.prefab")]
public sealed class MainTaskGoodsItem : UIItem
{
    [SubView("ItemIcon")]
    public ItemIcon ItemIcon = null!;

    [GameObject("ImageArrow")]
    public SceneObject ImageArrow = null!;

    protected override async Task<bool> OnOpen(object? context)
    {
        int goodsId = (int)context!;
        var album = GetModule<PhotoAlbumModule>();
        await ItemIcon.Refresh(ItemIconContext.FromConfig(ItemIconType.Goods, goodsId, 0));
        ImageArrow.Active = album.GetGoodsIndexInPath(goodsId, album.FindGoodsIdList(goodsId) ?? []) != 0;
        ItemIcon.SetGrayed(album.HasState(goodsId, PhotoAlbumModule.State.UnClaimable));
        return await base.OnOpen(context);
    }
}
