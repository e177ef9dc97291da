using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>A dish that is ready.</summary>
public sealed class PARRecvOrder : PlayerActionRecord
{
    public Order? Details { get; set; }
    public Item? AddFoodItem { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.RecvOrder;

    protected override void OnSerialize(Clientproto.Action action) => action.RecvOrder = new() { Order = Details, Item = AddFoodItem };
}
