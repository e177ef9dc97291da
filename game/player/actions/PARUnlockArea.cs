namespace Hotfix.Game.Modules;

/// <summary>Records an unlocked area and the items created on it.</summary>
public sealed class PARUnlockArea : PlayerActionRecord
{
    public int AreaId { get; set; }
    public List<GoodsEntity> GoodsUnlockedCopies { get; init; } = [];

    public override PlayerActionType GetActionType() => PlayerActionType.UnlockArea;

    public override void Reset()
    {
        AreaId = 0;
        GoodsUnlockedCopies.Clear();
    }

    protected override void OnSerialize(Clientproto.Action action) =>
        action.UnlockArea = new() { AreaId = AreaId, ItemList = { Export(GoodsUnlockedCopies) } };
}
