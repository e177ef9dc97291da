namespace Hotfix.Game.Modules;

/// <summary>A festival that began for this player.</summary>
public sealed class PAROpenActivity : PlayerActionRecord
{
    public int ActId { get; set; }
    public long OpenTime { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.OpenActivity;

    protected override void OnSerialize(Clientproto.Action action) => action.NoviceActOpen = new() { ActId = ActId, BeginTime = OpenTime };
}
