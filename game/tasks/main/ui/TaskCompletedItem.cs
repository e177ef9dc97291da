namespace Hotfix.Game.UI.Tasks;

/// <summary>One reward of a finished task.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/Prefabs/TaskCompletedItem.prefab", loadSync: true)]
public sealed class TaskCompletedItem : UIItem
{
    [SubView("MainTaskRewardItem")]
    public MainTaskRewardItem Reward = null!;

    private ResourceType _type;
    private int _count;

    public void SetData(ResourceType type, int count)
    {
        (_type, _count) = (type, count);
        Reward.SetData(type, count);
    }

    public void PlayAnim() => RewardFlight.Start(Transform, _type, _count);
}
