namespace Hotfix.Game.Modules;

/// <summary>An offer that is there for a time.</summary>
public sealed class PARTimeLimitGiftOpen : PlayerActionRecord
{
    public int GiftId { get; set; }
    public long OpenTime { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.TimeLimitGiftOpen;

    protected override void OnSerialize(Clientproto.Action action) => action.TimeGiftOccur = new() { GiftId = GiftId };
}
