/*
 * Collects the gained amounts, the new totals and a Bubble, and joins them in the RewardInAction
 * part of the reward message. PARPayOrderBase adds the order id.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records purchased goods and resources, with the player's new totals.</summary>
public sealed class PARPayResourcesRewardReceived : PARPayOrderBase
{
    public Dictionary<ResourceType, int> ResourceAdded { get; init; } = [];
    public Dictionary<ResourceType, int> ResourceTotal { get; init; } = [];
    public Bubble? Bubble { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.PayResourcesRewardReceive;

    public override void Reset()
    {
        ResourceAdded.Clear();
        ResourceTotal.Clear();
        Bubble = null;
    }

    protected override void OnSerialize(ActionPayRecvReward reward)
    {
        // The message keys its maps by int, so each resource type is cast. A gain of 100 that
        // leads to 350 becomes 100 in AddResources and 350 in Resources under the same key.
        var resources = new ResourceChangeInAction();
        foreach (var (type, count) in ResourceAdded)
            resources.AddResources[(int)type] = count;
        foreach (var (type, count) in ResourceTotal)
            resources.Resources[(int)type] = count;
        reward.RewardInAction = new() { Bubble = Bubble, Resource = resources };
    }
}
