/*
 * Translates the game's own worker object into the message's worker and adds the hire's duration.
 * PARPayOrderBase supplies the order id around it.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records a hired worker and the duration in seconds.</summary>
public sealed class PARPayWorkerReceived : PARPayOrderBase
{
    public Entities.Worker? Worker { get; set; }
    public int Duration { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.PayWorkerShopRewardReceive;

    public override void Reset() => Worker = null;

    /// <summary>
    /// Without a worker, the message's worker stays null but the duration is still sent. ExpireTime
    /// takes the duration, while the worker's own Expire goes inside.
    /// </summary>
    protected override void OnSerialize(ActionPayRecvReward reward) =>
        reward.Worker = new()
        {
            Worker =
                Worker == null
                    ? null
                    : new()
                    {
                        Id = Worker.Id,
                        Expire = Worker.Expire,
                        ItemId = Worker.ItemIndex,
                    },
            ExpireTime = Duration,
        };
}
