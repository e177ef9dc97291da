using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>The icon of one possible reward of a dish. Open it with the goods id.</summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/FoodRewardItem.prefab")]
public sealed class FoodRewardItem : UIItem
{
    [Component("ImageIcon")]
    public UIImage ImageIcon = null!;

    protected override Task<bool> OnOpen(object? context)
    {
        ImageIcon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath((int)context!));
        return base.OnOpen(context);
    }
}
