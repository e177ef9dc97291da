using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>One of the two large pictures of a festival's pack.</summary>
[Asset(PathDef.TimeLimitGiftPrefabDir + "Gift/GiftItemB.prefab")]
public sealed class SpecialGiftItem : UIItem
{
    [Component("MainImage")]
    public UIImage MainImage = null!;

    [Component("MainImage2")]
    public UIImage MainImage2 = null!;

    [Component("MainImage3")]
    public UIImage MainImage3 = null!;

    [GameObject("GetItems/GetItem${range}", 1, 3)]
    public List<SceneObject> GetItemList = null!;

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
            slot.Find("Image")!.GetComponent<UIImage>()!.Sprite = LoadAsset<Sprite>(DailyGiftItem.GetIconPath(reward));
            slot.Find("Num")!.GetComponent<UIText>()!.Value = $"x{reward.Count}";
        }
    }
}
