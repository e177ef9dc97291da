using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>A savings book that pays with the levels.</summary>
public sealed class PARGrowFundReceived : PARPayOrderBase
{
    public int GiftId { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.PayGrowFundRewardReceive;

    protected override void OnSerialize(ActionPayRecvReward reward) => reward.GrowFund = new() { GiftId = GiftId };
}
