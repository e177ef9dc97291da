/*
 * Adds the gift id and the end of the period as the NoAds part of the reward message, after
 * PARPayOrderBase has put in the order id.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records the purchase of an ad-free period and its end.</summary>
public sealed class PARNoAdsBuy : PARPayOrderBase
{
    public int GiftId { get; set; }
    public long ExpireTime { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.PayNoAdsBuy;

    public override void Reset()
    {
        GiftId = 0;
        ExpireTime = 0;
    }

    protected override void OnSerialize(ActionPayRecvReward reward) =>
        reward.NoAds = new() { GiftId = GiftId, ExpireTime = (int)ExpireTime };
}
