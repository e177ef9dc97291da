using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>A ticket for the better rewards of a festival.</summary>
public sealed class PARPurchaseVoucher : PlayerActionRecord
{
    public int ActId { get; set; }
    public ResourceChangeInAction Resource { get; set; } = new();

    public override PlayerActionType GetActionType() => PlayerActionType.PurchaseVocher;

    protected override void OnSerialize(Clientproto.Action action) => action.CommActPay = new() { ActId = ActId, Resources = Resource };
}
