using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>A reward of a festival.</summary>
public sealed class PARActivityAwardReceive : PlayerActionRecord
{
    public int ActId { get; set; }
    public Bubble Bubble { get; set; } = new();

    public override PlayerActionType GetActionType() => PlayerActionType.ActivityAwardReceive;

    protected override void OnSerialize(Clientproto.Action action) => action.CommActRecv = new() { ActId = ActId, Bubble = Bubble };
}
