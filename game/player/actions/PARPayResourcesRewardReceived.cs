using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Goods and resources, each kind once, with what the player holds of them now.</summary>
public sealed class PARPayResourcesRewardReceived : PARPayOrderBase
{
    public Dictionary<ResourceType, int> ResourceAdded { get; init; } = [];
    public Dictionary<ResourceType, int> ResourceTotal { get; init; } = [];
    public Bubble? Bubble { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.PayResourcesRewardReceive;

    protected override void OnSerialize(ActionPayRecvReward reward)
    {
        var resources = new ResourceChangeInAction();
        foreach (var (type, count) in ResourceAdded)
            resources.AddResources[(int)type] = count;
        foreach (var (type, count) in ResourceTotal)
            resources.Resources[(int)type] = count;
        reward.RewardInAction = new() { Bubble = Bubble, Resource = resources };
    }
}
