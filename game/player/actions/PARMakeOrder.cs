using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>A dish that was begun, what went into it and what is left.</summary>
public sealed class PARMakeOrder : PlayerActionRecord
{
    public Order? Details { get; set; }
    public Dictionary<int, int> SubMaterials { get; init; } = [];
    public Dictionary<int, int> Materials { get; init; } = [];

    public override PlayerActionType GetActionType() => PlayerActionType.MakeOrder;

    protected override void OnSerialize(Clientproto.Action action) =>
        action.MakeOrder = new()
        {
            Order = Details,
            SubMaterials = { SubMaterials },
            Materials = { Materials },
        };
}
