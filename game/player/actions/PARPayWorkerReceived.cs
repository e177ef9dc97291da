using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>A worker, and for how many seconds.</summary>
public sealed class PARPayWorkerReceived : PARPayOrderBase
{
    public required Entities.Worker Worker { get; set; }
    public int Duration { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.PayWorkerShopRewardReceive;

    protected override void OnSerialize(ActionPayRecvReward reward) =>
        reward.Worker = new()
        {
            Worker = new()
            {
                Id = Worker.Id,
                Expire = Worker.Expire,
                ItemId = Worker.ItemIndex,
            },
            ExpireTime = Duration,
        };
}
