using Hotfix.Game.UI.Common.ItemIcon;

namespace Hotfix.Game.UI.Mystery;

/// <summary>One kind of reward of a hall, without its amount.</summary>
[Asset("Assets/Bundles/UI/UIView/Exhibition/Prefabs/ExhibitionRewardItem.prefab")]
public sealed class ExhibitionRewardItem : UIItem
{
    [SubView("ItemIcon")]
    public ItemIcon ItemIcon = null!;

    public Task SetData(ExhibitionHallAddGoodsContext reward) =>
        ItemIcon.Refresh(ItemIconContext.FromReward(new(reward.RewardType, reward.ResourceId, 0)));
}
