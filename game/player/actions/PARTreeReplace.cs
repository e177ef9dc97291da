namespace Hotfix.Game.Modules;

/// <summary>Items that became others where they stand.</summary>
public sealed class PARTreeReplace : PlayerActionRecord
{
    public List<GoodsEntity> InputGoodsCopies { get; init; } = [];
    public List<GoodsEntity> OutputGoodsCopies { get; init; } = [];

    public override PlayerActionType GetActionType() => PlayerActionType.TreeReplace;

    protected override void OnSerialize(Clientproto.Action action) =>
        action.TreeReplace = new() { InputItemList = { Export(InputGoodsCopies) }, OutputItemList = { Export(OutputGoodsCopies) } };
}
