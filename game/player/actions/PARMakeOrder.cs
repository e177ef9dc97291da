/*
 * Carries the order and two material maps, both keyed by int, into the MakeOrder part of the
 * action message.
 */
namespace Hotfix.Game.Modules;

/// <summary>Records the start of cooking, with the materials used and the materials left.</summary>
public sealed class PARMakeOrder : PlayerActionRecord
{
    public OrderDetails? Details { get; set; }
    public Dictionary<int, int> SubMaterials { get; init; } = [];
    public Dictionary<int, int> Materials { get; init; } = [];

    public override PlayerActionType GetActionType() => PlayerActionType.MakeOrder;

    public override void Reset()
    {
        Details = null;
        SubMaterials.Clear();
        Materials.Clear();
    }

    /// <summary>
    /// The map initializers copy the entries into the message, so clearing the dictionaries in
    /// Reset leaves a serialized message intact.
    /// </summary>
    protected override void OnSerialize(Clientproto.Action action) =>
        action.MakeOrder = new()
        {
            Order = ParseOrders(Details),
            SubMaterials = { SubMaterials },
            Materials = { Materials },
        };
}
