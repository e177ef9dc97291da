/*
 * Opening writes the gain label and passes the goods id and count to the nested ItemIcon, with its
 * quantity text switched on, before the base open runs.
 */
using Hotfix.Game.UI.Common.ItemIcon;
using Ostrel.UI;

namespace Hotfix.Game.UI.Castle;

/// <summary>One kind of goods that a castle yields. Open it with a <see cref="CastleAddGoodsContext"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/Castle/Prefabs/CastleRewardShowItem.prefab")]
public sealed class CastleRewardShowItem : UIItem
{
    [SubView("ItemIcon")]
    public ItemIcon ItemIcon = null!;

    [Component("TextAdd")]
    public UIText TextAdd = null!;

    protected override async Task<bool> OnOpen(object? context)
    {
        // Any other context, null included, makes the opening fail before anything is drawn.
        if (context is not CastleAddGoodsContext reward)
            return false;
        TextAdd.Value = $"+{reward.AddGoodsCount}";
        // Without a gain the label would read "+0", so it is hidden.
        TextAdd.Object.Active = reward.AddGoodsCount > 0;
        ItemIcon.AutoHideQuantity = false;
        ItemIcon.TextQuantity.Object.Active = true;
        await ItemIcon.Refresh(ItemIconContext.FromConfig(ItemIconType.Goods, reward.GoodsId, reward.GoodsCount));
        return await base.OnOpen(context);
    }
}
