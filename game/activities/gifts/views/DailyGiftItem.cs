using GameEngine;
using Ostrel.UI;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.UI.Activities;

/// <summary>One reward of a pack. Open it with the <see cref="Reward"/>.</summary>
[Asset(PathDef.TimeLimitGiftPrefabDir + "DailyGiftItem.prefab")]
public sealed class DailyGiftItem : UIItem
{
    [Component("Picture/MainImage")]
    public UIImage MainImage = null!;

    /// <summary>The number of goods.</summary>
    [GameObject("NormalAward")]
    public SceneObject NormalAward = null!;

    [Component("NormalAward/NormalGetNum")]
    public UIText NormalGetNum = null!;

    /// <summary>The amount of anything else, with its small icon.</summary>
    [GameObject("SpecialAward")]
    public SceneObject SpecialAward = null!;

    [Component("SpecialAward/GetItemImage")]
    public UIImage GetItemImage = null!;

    [Component("SpecialAward/SpecialGetNum")]
    public UIText SpecialGetNum = null!;

    /// <summary>The picture of goods, or the small icon of anything else.</summary>
    public static string GetIconPath(Reward reward) =>
        reward.RewardType == RewardTypeDef.Goods
            ? GoodsUtils.GetGoodsResourcesPath(reward.GoodsId)
            : PathDef.UICommonDir + ResourceDef.ResourceIcons[RewardUtils.GetResourceTypeByRewardType(reward.RewardType)];

    protected override Task<bool> OnOpen(object? context)
    {
        var reward = (Reward)context!;
        bool isGoods = reward.RewardType == RewardTypeDef.Goods;
        (NormalAward.Active, SpecialAward.Active) = (isGoods, !isGoods);
        (NormalGetNum.Value, SpecialGetNum.Value) = ($"x{reward.Count}", $"{reward.Count}");
        MainImage.Sprite = GetItemImage.Sprite = LoadAsset<Sprite>(GetIconPath(reward));
        if (!isGoods && GameTables.Reader.TryGetRecord<PayConf_Types_Record>("Types", (int)reward.RewardType, out var heap))
            MainImage.Sprite = LoadAsset<Sprite>(PathDef.TimeLimitGiftSpriteDir + heap.Icon);
        MainImage.TakeSizeOfSprite();
        return base.OnOpen(context);
    }
}
