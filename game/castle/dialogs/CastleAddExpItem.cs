using Hotfix.Game.UI.Common.ItemIcon;
using Ostrel.UI;

namespace Hotfix.Game.UI.Castle;

/// <summary>Goods that feed a castle, with the experience they give. Open it with the goods id.</summary>
[Asset("Assets/Bundles/UI/UIView/Castle/Prefabs/CastleAddExpItem.prefab")]
public sealed class CastleAddExpItem : UIItem
{
    [SubView("ItemIcon")]
    public ItemIcon ItemIcon = null!;

    [Component("TextNum")]
    public UIText TextNum = null!;

    protected override async Task<bool> OnOpen(object? context)
    {
        if (context is int goodsId && GoodsUtils.GetGoodsConfig(goodsId) is { } row)
        {
            TextNum.Value = $"{row.CastleExp}";
            await ItemIcon.Refresh(ItemIconContext.FromConfig(ItemIconType.Goods, goodsId, 0));
        }
        return await base.OnOpen(context);
    }
}
