/*
 * Passes the bought area, already in message form, into the Island part of the reward message that
 * PARPayOrderBase creates.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records the purchase of land.</summary>
public sealed class PARPayLandReceived : PARPayOrderBase
{
    public Clientproto.Area? Area { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.PayIslandShopRewardReceive;

    public override void Reset() => Area = null;

    protected override void OnSerialize(ActionPayRecvReward reward) => reward.Island = new() { Area = Area };
}
