using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Tasks;

/// <summary>What a daily task pays.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/DailyTask/Prefabs/DailyTaskRewardItem.prefab")]
public sealed class DailyTaskRewardItem : UIItem
{
    /// <summary>Milliseconds until a reward has reached its counter.</summary>
    public const int FlightTime = 1000;

    [Component("/")]
    public UIImage Image = null!;

    [Component("TextCount")]
    public UIText TextCount = null!;

    private ResourceType _type;
    private int _count;

    public void SetData(ResourceType type, int count)
    {
        (_type, _count) = (type, count);
        if (MainTaskImagePath.Of(type) is { } icon)
            Image.Sprite = LoadAsset<Sprite>(icon);
        TextCount.Value = $"{count}";
    }

    /// <summary>Flies the reward to its counter, and also pays it when <paramref name="isAddGoods"/> is true.</summary>
    public void PlayEffect(bool isAddGoods)
    {
        if (_count < 1)
            return;
        RewardFlight.Start(Transform, _type, _count);
        if (isAddGoods)
            Purse.Add(_type, _count, FlightTime);
    }
}
