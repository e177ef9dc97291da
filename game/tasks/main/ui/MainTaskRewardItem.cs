using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Tasks;

/// <summary>Coins, diamonds or experience for a main task.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/MainTask/Prefabs/MainTaskRewardItem.prefab", loadSync: true)]
public sealed class MainTaskRewardItem : UIItem
{
    [Component("ImageGoods")]
    public UIImage ImageGoods = null!;

    [Component("TextRewardCount")]
    public UIText TextCount = null!;

    public void SetData(ResourceType type, int count)
    {
        if (MainTaskImagePath.Of(type) is { } icon)
            ImageGoods.Sprite = LoadAsset<Sprite>(icon);
        TextCount.Value = $"{count}";
    }
}
