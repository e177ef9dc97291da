/*
 * Carries the new card's status and the time of that status into the ActionShopRefreshOpenCard
 * part of the action message. Reset sets the times to 0 for the next use.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records a new scratch card.</summary>
public sealed class PARManualShopScratcherRefresh : PlayerActionRecord
{
    public long CurTime { get; set; }
    public EmActionShopCardStatus State { get; set; }
    public long CardTime { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.ManualShopScratcherRefresh;

    public override void Reset()
    {
        CurTime = 0;
        CardTime = 0;
    }

    protected override void OnSerialize(Clientproto.Action action) =>
        action.ActionShopRefreshOpenCard = new() { CardStatus = State, StatusTime = CardTime };
}
