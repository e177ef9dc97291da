namespace Hotfix.Game.UI.Album;

/// <summary>A small photo of an islander's keepsake; opened with a <see cref="PhotoGoodsItemData"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/PhotoAlbum/Prefabs/CharacterCollectingGoods.prefab")]
public sealed class CharacterCollectingGoodsItem : UIItem
{
    [SubView("PhotoGoodsItem")]
    public PhotoGoodsItem PhotoGoodsItem = null!;

    protected override Task<bool> OnOpen(object? context)
    {
        PhotoGoodsItem.SetData((PhotoGoodsItemData)context!);
        return base.OnOpen(context);
    }
}
