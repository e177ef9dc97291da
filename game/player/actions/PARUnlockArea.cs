namespace Hotfix.Game.Modules;

/// <summary>An area whose fog thinned, and what lies on it.</summary>
public sealed class PARUnlockArea : PlayerActionRecord
{
    public int AreaId { get; set; }
    public List<GoodsEntity> GoodsUnlockedCopies { get; init; } = [];

    public override PlayerActionType GetActionType() => PlayerActionType.UnlockArea;

    protected override void OnSerialize(Clientproto.Action action) =>
        action.UnlockArea = new() { AreaId = AreaId, ItemList = { Export(GoodsUnlockedCopies) } };
}
