using Hotfix.Game.UI.Common.ItemIcon;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>A newly unlocked dish with its name. Open it with its goods id.</summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/NewRecipeItem.prefab")]
public sealed class NewRecipeItem : UIItem
{
    [SubView("ItemIcon")]
    public ItemIcon ItemIcon = null!;

    [Component("TextName")]
    public UIText TextName = null!;

    protected override async Task<bool> OnOpen(object? context)
    {
        int goodsId = (int)context!;
        TextName.Value = GoodsUtils.GetGoodsName(goodsId);
        await ItemIcon.Refresh(ItemIconContext.FromConfig(ItemIconType.Goods, goodsId, 0));
        ItemIcon.SetClickEnabled(false);
        return await base.OnOpen(context);
    }
}
