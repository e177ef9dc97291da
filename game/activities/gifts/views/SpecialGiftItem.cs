using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>One of the two large pictures of a festival's pack.</summary>
[Asset(PathDef.TimeLimitGiftPrefabDir + "Gift/GiftItemB.prefab")]
public sealed class SpecialGiftItem : UIItem
{
    /// <summary>Scales within a slot's frame. Pictures of goods have a wide margin, which the icons of resources lack.</summary>
    private const float GoodsScale = .7f,
        ResourceScale = .56f;

    private const float GoodsCountY = -7;

    [Component("MainImage")]
    public UIImage MainImage = null!;

    [Component("MainImage2")]
    public UIImage MainImage2 = null!;

    [Component("MainImage3")]
    public UIImage MainImage3 = null!;

    [GameObject("GetItems/GetItem${range}", 1, 3)]
    public List<SceneObject> GetItemList = null!;

    [Component("GetItems/GetItem${range}/Image", 1, 3)]
    public List<UIImage> GetImageList = null!;

    [Component("GetItems/GetItem${range}/Num", 1, 3)]
    public List<UIText> GetNumList = null!;

    // The badges on the pack and on its extra, with the number of goods. Only a pack of nothing but goods has them.
    [GameObject("MainImage/NormalAward")]
    public SceneObject NormalAward = null!;

    [Component("MainImage/NormalAward/Num")]
    public UIText NormalGetNum = null!;

    [GameObject("MainImage2/SpecialAward")]
    public SceneObject SpecialAward = null!;

    [Component("MainImage2/SpecialAward/Num")]
    public UIText SpecialGetNum = null!;

    /// <param name="index">1 shows the pack with up to three rewards, 2 its extra.</param>
    public void SetData(TimeLimitGiftObj gift, int index)
    {
        bool isFirst = index == 1;
        MainImage.Object.Active = isFirst;
        MainImage2.Object.Active = MainImage3.Object.Active = !isFirst;
        MainImage.Sprite = MainImage2.Sprite = LoadAsset<Sprite>(
            PathDef.TimeLimitGiftSpriteDir + (isFirst ? gift.ItemIcon1 : gift.ItemIcon2)
        );
        foreach (var (i, slot) in GetItemList.Index())
        {
            slot.Active = isFirst && i < gift.RewardList.Count;
            if (!slot.Active)
                continue;
            var reward = gift.RewardList[i];
            GetImageList[i].Sprite = LoadAsset<Sprite>(DailyGiftItem.GetIconPath(reward));
            GetNumList[i].Value = $"x{reward.Count}";
            bool isGoods = IsGoods(reward);
            GetImageList[i].Transform.LocalScale = new(isGoods ? GoodsScale : ResourceScale);
            var count = (RectTransform)GetNumList[i].Transform;
            count.AnchoredPosition = count.AnchoredPosition with { Y = isGoods ? GoodsCountY : 0 };
        }
        NormalAward.Active = SpecialAward.Active = gift.RewardList.Count > 0 && gift.RewardList.All(IsGoods);
        NormalGetNum.Value = SpecialGetNum.Value = gift.RewardList.Sum(reward => reward.Count).ToString();
    }

    private static bool IsGoods(Reward reward) => reward.RewardType == RewardTypeDef.Goods;
}
