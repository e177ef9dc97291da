/*
 * Exports an input and an output list of goods into the TreeReplace payload each time the base
 * Serialize runs.
 */
namespace Hotfix.Game.Modules;

/// <summary>Records items that were replaced in place by other goods.</summary>
public sealed class PARTreeReplace : PlayerActionRecord
{
    public List<GoodsEntity> InputGoodsCopies { get; init; } = [];
    public List<GoodsEntity> OutputGoodsCopies { get; init; } = [];

    public override PlayerActionType GetActionType() => PlayerActionType.TreeReplace;

    public override void Reset()
    {
        // Empties the very list that an initializer passed in, so a caller that shares it loses
        // its items too.
        InputGoodsCopies.Clear();
        OutputGoodsCopies.Clear();
    }

    protected override void OnSerialize(Clientproto.Action action) =>
        action.TreeReplace = new() { InputItemList = { Export(InputGoodsCopies) }, OutputItemList = { Export(OutputGoodsCopies) } };
}
