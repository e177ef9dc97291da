/*
 * Holds the goods before and after a merge in two lists, and exports both into the Merge part of
 * the action message. Reset empties the lists in place, so serialize before calling it.
 */
namespace Hotfix.Game.Modules;

/// <summary>Records the merged items and the results.</summary>
public sealed class PARMergeGoods : PlayerActionRecord
{
    public List<GoodsEntity> InputGoodsCopies { get; init; } = [];
    public List<GoodsEntity> OutputGoodsCopies { get; init; } = [];

    public override PlayerActionType GetActionType() => PlayerActionType.MergeGoods;

    public override void Reset()
    {
        InputGoodsCopies.Clear();
        OutputGoodsCopies.Clear();
    }

    protected override void OnSerialize(Clientproto.Action action) =>
        action.Merge = new() { InputItemList = { Export(InputGoodsCopies) }, OutputItemList = { Export(OutputGoodsCopies) } };
}
