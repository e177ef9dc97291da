/*
 * Feeds an activity id and a resource change into the CommActPay payload when the base Serialize
 * calls OnSerialize.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records the purchase of a festival pass.</summary>
public sealed class PARPurchaseVoucher : PlayerActionRecord
{
    public int ActId { get; set; }
    public ResourceChangeInAction Resource { get; set; } = new();

    public override PlayerActionType GetActionType() => PlayerActionType.PurchaseVocher;

    public override void Reset()
    {
        ActId = 0;
        // Replaced, not cleared, because a message already built may still refer to the old
        // object.
        Resource = new();
    }

    protected override void OnSerialize(Clientproto.Action action) => action.CommActPay = new() { ActId = ActId, Resources = Resource };
}
