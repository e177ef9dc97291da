/*
 * Gathers the moved goods in one list and exports them into the Move part of the action message,
 * which must happen before Reset empties it.
 */
namespace Hotfix.Game.Modules;

/// <summary>Records moved items, including those that were pushed aside.</summary>
public sealed class PARMoveGoods : PlayerActionRecord
{
    public List<GoodsEntity> GoodsCopies { get; init; } = [];

    public override PlayerActionType GetActionType() => PlayerActionType.MoveGoods;

    public override void Reset() => GoodsCopies.Clear();

    protected override void OnSerialize(Clientproto.Action action) => action.Move = new() { OutputItemList = { Export(GoodsCopies) } };
}
