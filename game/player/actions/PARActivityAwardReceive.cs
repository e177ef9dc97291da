/*
 * Carries the festival's id and the reward's Bubble into the CommActRecv part of the action
 * message. Reset drops both, so the record can be filled for another claim.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records a claimed festival reward.</summary>
public sealed class PARActivityAwardReceive : PlayerActionRecord
{
    public int ActId { get; set; }
    public Bubble? Bubble { get; set; } = new();

    public override PlayerActionType GetActionType() => PlayerActionType.ActivityAwardReceive;

    public override void Reset()
    {
        ActId = 0;
        Bubble = null;
    }

    protected override void OnSerialize(Clientproto.Action action) => action.CommActRecv = new() { ActId = ActId, Bubble = Bubble };
}
