/*
 * Reports a gift pack by its id in the TimeGiftOccur payload, while the base Serialize supplies
 * the index and scene.
 */
namespace Hotfix.Game.Modules;

/// <summary>Records the opening of a time-limited gift pack.</summary>
public sealed class PARTimeLimitGiftOpen : PlayerActionRecord
{
    public int GiftId { get; set; }
    public long OpenTime { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.TimeLimitGiftOpen;

    public override void Reset()
    {
        GiftId = 0;
        OpenTime = 0;
    }

    /// <summary>
    /// The time in the message is ActionTime, read from the server clock at serialization.
    /// </summary>
    protected override void OnSerialize(Clientproto.Action action) => action.TimeGiftOccur = new() { GiftId = GiftId };
}
