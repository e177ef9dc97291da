namespace Hotfix.Game.Modules;

/// <summary>Items that were moved, with those that stepped aside.</summary>
public sealed class PARMoveGoods : PlayerActionRecord
{
    public List<GoodsEntity> GoodsCopies { get; init; } = [];

    public override PlayerActionType GetActionType() => PlayerActionType.MoveGoods;

    protected override void OnSerialize(Clientproto.Action action) => action.Move = new() { OutputItemList = { Export(GoodsCopies) } };
}
