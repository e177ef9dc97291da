using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Land.</summary>
public sealed class PARPayLandReceived : PARPayOrderBase
{
    public Clientproto.Area? Area { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.PayIslandShopRewardReceive;

    protected override void OnSerialize(ActionPayRecvReward reward) => reward.Island = new() { Area = Area };
}
