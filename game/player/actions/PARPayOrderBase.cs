using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>The base of the records of shipped real-money purchases.</summary>
public abstract class PARPayOrderBase : PlayerActionRecord
{
    /// <summary>The store's order id, which the pay module sets when it ships the order.</summary>
    public string OrderId { get; set; } = "";

    protected sealed override void OnSerialize(Clientproto.Action action)
    {
        action.PayRecvReward = new() { OrderId = OrderId };
        OnSerialize(action.PayRecvReward);
    }

    protected abstract void OnSerialize(ActionPayRecvReward reward);
}
