using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.ItemIcon;
using Ostrel.UI;

namespace Hotfix.Game.UI.Album;

/// <summary>Base of the views that show one goods of a chain, on an album page or in the chain window over the board.</summary>
public abstract class Photo : UIItem
{
    [SubView("ItemIcon")]
    public ItemIcon ItemIcon = null!;

    [Component("TextName")]
    public UIText TextName = null!;

    [GameObject("ImageArrow")]
    public SceneObject ImageArrow = null!;

    [GameObject("ImageBasket")]
    public SceneObject ImageBasket = null!;

    [GameObject("ImageNotHas")]
    public SceneObject ImageNotHas = null!;

    [Component("ImageTag")]
    public UIImage ImageTag = null!;

    [GameObject("Resource")]
    public SceneObject Resource = null!;

    [GameObject("Resource/Icon/ImageGold")]
    public SceneObject ImageGold = null!;

    [GameObject("Resource/Icon/ImageStar")]
    public SceneObject ImageStar = null!;

    [GameObject("Resource/Icon/ImageDiamond")]
    public SceneObject ImageDiamond = null!;

    [GameObject("Resource/Icon/ImagePower")]
    public SceneObject ImagePower = null!;

    [Component("Resource/TextCount")]
    public UIText TextCount = null!;

    protected PhotoAlbumModule Album { get; } = GetModule<PhotoAlbumModule>();
    protected PhotoGoodsItemData Data { get; set; }

    public void OpenImageResource(bool isOpenGold, bool isOpenDiamond, bool isOpenStar, bool isOpenPower) =>
        (ImageGold.Active, ImageDiamond.Active, ImageStar.Active, ImagePower.Active) = (isOpenGold, isOpenDiamond, isOpenStar, isOpenPower);

    protected override int GetBindingDepth() => 2;

    /// <param name="isFirstOfRow">True hides the arrow from the previous goods.</param>
    /// <param name="showsGoods">False leaves the photo blank.</param>
    /// <param name="isBest">Gives it the golden frame of a chain's last building.</param>
    protected async Task ShowPhoto(bool isFirstOfRow, bool showsGoods, bool isBest)
    {
        var row = Album.GetGoodInfo(Data.GoodsId).Config;
        var type = (GoodsTypeDef)row.GoodType;
        bool isMaterial = type == GoodsTypeDef.Material;
        ImageArrow.Active = !isFirstOfRow && !isMaterial;
        ImageBasket.Active = isMaterial;
        ImageTag.Object.Active =
            Album.HasState(row.Id, PhotoAlbumModule.State.Received) && (isMaterial || type == GoodsTypeDef.ResourcesTree);
        ImageTag.Sprite = LoadAsset<Sprite>(isMaterial ? PhotoTabButtonAssetPath.GetIcon : PhotoTabButtonAssetPath.AxeIcon);

        // The goods after the highest one met is shown in grey as a preview; all later ones are covered.
        int highest = Album.FindGoodsMaxIndex(row.Id);
        ImageNotHas.Active = highest == -1 || Data.Index > highest + 1;

        // Coins, diamonds, tea and wands show their value instead of their name.
        bool hasWorth =
            row.Quantity >= 1 && type is GoodsTypeDef.GoldCoin or GoodsTypeDef.Diamond or GoodsTypeDef.MagicWand or GoodsTypeDef.Power;
        OpenImageResource(
            type == GoodsTypeDef.GoldCoin,
            type == GoodsTypeDef.Diamond,
            type == GoodsTypeDef.MagicWand,
            type == GoodsTypeDef.Power
        );
        TextCount.Value = $"{row.Quantity}";
        (Resource.Active, TextName.Object.Active) = (hasWorth && !ImageNotHas.Active, !hasWorth && !ImageNotHas.Active);
        TextName.SetLocalizeId(row.Name);

        await ItemIcon.Refresh(showsGoods && !ImageNotHas.Active ? ItemIconContext.FromConfig(ItemIconType.Goods, row.Id, 0) : null);
        ItemIcon.SetGrayed(!Album.IsMet(row.Id));
        ItemIcon.SetSelected(isBest);
    }
}
