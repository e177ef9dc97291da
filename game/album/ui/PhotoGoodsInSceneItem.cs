using GameEngine;

namespace Hotfix.Game.UI.Album;

/// <summary>
/// A photo in the chain window over the board; opened with a <see cref="PhotoGoodsItemData"/>. It has no reward to claim.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/PhotoAlbum/Prefabs/PhotoGoodsInSceneItem.prefab")]
public sealed class PhotoGoodsInSceneItem : Photo
{
    [GameObject("Effect")]
    public SceneObject Effect = null!;

    public Task UpdateView()
    {
        Effect.Active = Data.IsSelect;
        return ShowPhoto(
            isFirstOfRow: Data.Index % PhotoGoodsInfoDialog.PerRawCount == 0,
            showsGoods: true,
            isBest: Data.IsLast && (GoodsTypeDef)Data.Type is GoodsTypeDef.Build or GoodsTypeDef.Castle
        );
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        Data = (PhotoGoodsItemData)context!;
        await UpdateView();
        return await base.OnOpen(context);
    }
}
