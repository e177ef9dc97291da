namespace Hotfix.Game.Modules;

/// <summary>A button that appeared; the id is a <see cref="UiBlockType"/>.</summary>
public sealed class PARUnlockFunc : PlayerActionRecord
{
    public int Id { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.UnlockFunc;

    protected override void OnSerialize(Clientproto.Action action) => action.UnlockFunc = new() { Id = Id };
}
