using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Time without videos, and when it ends.</summary>
public sealed class PARNoAdsBuy : PARPayOrderBase
{
    public int GiftId { get; set; }
    public long ExpireTime { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.PayNoAdsBuy;

    protected override void OnSerialize(ActionPayRecvReward reward) =>
        reward.NoAds = new() { GiftId = GiftId, ExpireTime = (int)ExpireTime };
}
