using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>
/// The icon of one possible reward of a dish. It is as wide as the visible part of its picture, so that the gaps in a row are equal.
/// Open it with the goods id.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/FoodRewardItem.prefab")]
public sealed class FoodRewardItem : UIItem
{
    [Component("ImageIcon")]
    public UIImage ImageIcon = null!;

    protected override Task<bool> OnOpen(object? context)
    {
        ImageIcon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath((int)context!));
        Object.Rect!.SetWidth(ImageIcon.VisibleWidth);
        return base.OnOpen(context);
    }
}
