/*
 * Carries the festival's id and its start into the NoviceActOpen part of the action message, where
 * OpenTime becomes BeginTime. Reset sets both to 0.
 */
namespace Hotfix.Game.Modules;

/// <summary>Records the start of a festival for this player.</summary>
public sealed class PAROpenActivity : PlayerActionRecord
{
    public int ActId { get; set; }
    public long OpenTime { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.OpenActivity;

    public override void Reset()
    {
        ActId = 0;
        OpenTime = 0;
    }

    protected override void OnSerialize(Clientproto.Action action) => action.NoviceActOpen = new() { ActId = ActId, BeginTime = OpenTime };
}
