using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Tasks;

/// <summary>One reward of a goal; opened with a <see cref="Reward"/>.</summary>
public sealed class GameTaskGoodsItem : UIItem
{
    // Item pictures have wide transparent margins, so they are enlarged.
    private const float ResourceScale = .8f,
        GoodsScale = 1.3f;

    [Component("IconArea/ImageIcon")]
    public UIImage ImageIcon = null!;

    [Component("TextCount")]
    public UIText TextCount = null!;

    protected override Task<bool> OnOpen(object? context)
    {
        UpdateView((Reward)context!);
        return base.OnOpen(context);
    }

    private void UpdateView(Reward reward)
    {
        bool isGoods = reward.RewardType == RewardTypeDef.Goods;
        if (isGoods)
            ImageIcon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(reward.GoodsId));
        else if (ResourceDef.ResourceIcons.TryGetValue(RewardUtils.GetResourceTypeByRewardType(reward.RewardType), out string? icon))
            ImageIcon.Sprite = LoadAsset<Sprite>(PathDef.UICommonDir + icon);
        ImageIcon.Transform.LocalScale = new(isGoods ? GoodsScale : ResourceScale);
        TextCount.Value = $"x {reward.Count}";
    }
}
