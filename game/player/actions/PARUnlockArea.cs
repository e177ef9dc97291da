namespace Hotfix.Game.Modules;

/// <summary>Records an unlocked area and the items created on it.</summary>
public sealed class PARUnlockArea : PlayerActionRecord
{
    public int AreaId { get; set; }
    public List<GoodsEntity> GoodsUnlockedCopies { get; init; } = [];

    public override PlayerActionType GetActionType() => PlayerActionType.UnlockArea;

    /// <summary>An area is unlocked only once, so its record is never filled again and keeps its values.</summary>
    public override void Reset() { }

    protected override void OnSerialize(Clientproto.Action action) =>
        action.UnlockArea = new() { AreaId = AreaId, ItemList = { Export(GoodsUnlockedCopies) } };
}
