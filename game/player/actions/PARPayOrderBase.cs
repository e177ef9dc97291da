using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Something that was paid for in a store and has been handed out.</summary>
public abstract class PARPayOrderBase : PlayerActionRecord
{
    /// <summary>Set when the order is closed.</summary>
    public string OrderId { get; set; } = "";

    protected sealed override void OnSerialize(Clientproto.Action action)
    {
        action.PayRecvReward = new() { OrderId = OrderId };
        OnSerialize(action.PayRecvReward);
    }

    protected abstract void OnSerialize(ActionPayRecvReward reward);
}
