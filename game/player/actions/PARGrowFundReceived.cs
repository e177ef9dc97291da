/*
 * Adds the gift id as the GrowFund part of the reward message, which PARPayOrderBase has already
 * created with the order id.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records the purchase of a growth fund.</summary>
public sealed class PARGrowFundReceived : PARPayOrderBase
{
    public int GiftId { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.PayGrowFundRewardReceive;

    public override void Reset() => GiftId = 0;

    protected override void OnSerialize(ActionPayRecvReward reward) => reward.GrowFund = new() { GiftId = GiftId };
}
