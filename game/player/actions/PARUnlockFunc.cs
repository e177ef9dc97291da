namespace Hotfix.Game.Modules;

/// <summary>Records an unlocked button; the id is a <see cref="UiBlockType"/>.</summary>
public sealed class PARUnlockFunc : PlayerActionRecord
{
    public int Id { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.UnlockFunc;

    public override void Reset() => Id = 0;

    protected override void OnSerialize(Clientproto.Action action) => action.UnlockFunc = new() { Id = Id };
}
