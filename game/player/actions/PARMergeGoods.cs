namespace Hotfix.Game.Modules;

/// <summary>Items that were merged, and what came of them.</summary>
public sealed class PARMergeGoods : PlayerActionRecord
{
    public List<GoodsEntity> InputGoodsCopies { get; init; } = [];
    public List<GoodsEntity> OutputGoodsCopies { get; init; } = [];

    public override PlayerActionType GetActionType() => PlayerActionType.MergeGoods;

    protected override void OnSerialize(Clientproto.Action action) =>
        action.Merge = new() { InputItemList = { Export(InputGoodsCopies) }, OutputItemList = { Export(OutputGoodsCopies) } };
}
