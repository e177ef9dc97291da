namespace Hotfix.Game.Modules;

/// <summary>Records an opened area, with the light that it cost and the light that is left.</summary>
public sealed class PARActiveArea : PlayerActionRecord
{
    public int AreaId { get; set; }
    public int KeyCost { get; set; }
    public int KeyTotal { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.ActiveArea;

    /// <summary>An area opens only once, so its record is never filled again and keeps its values.</summary>
    public override void Reset() { }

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
