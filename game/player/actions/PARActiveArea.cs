namespace Hotfix.Game.Modules;

/// <summary>An area that was opened, what its light cost and how much is left.</summary>
public sealed class PARActiveArea : PlayerActionRecord
{
    public int AreaId { get; set; }
    public int KeyCost { get; set; }
    public int KeyTotal { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.ActiveArea;

    protected override void OnSerialize(Clientproto.Action action) =>
        action.ActiveArea = new()
        {
            AreaId = AreaId,
            ResourceData = new()
            {
                SubResources = { [(int)ResourceType.Key] = KeyCost },
                Resources = { [(int)ResourceType.Key] = KeyTotal },
            },
        };
}
