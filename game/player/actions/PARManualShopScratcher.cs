/*
 * Carries the chosen cell, the card's status and the resulting resource change into the
 * ActionShopOpenCard part of the action message. Reset prepares the record for the next scratched
 * cell.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records a scratched cell of the scratch card and its prize.</summary>
public sealed class PARManualShopScratcher : PlayerActionRecord
{
    public int ChooseIndex { get; set; }
    public int TotalPower { get; set; }
    public EmActionGiftType ItemType { get; set; }
    public EmActionShopCardStatus State { get; set; }
    public long CardTime { get; set; }
    public long CurTime { get; set; }
    public ResourceChangeInAction? ResourceChange { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.ManualShopScratcher;

    public override void Reset()
    {
        ChooseIndex = 0;
        TotalPower = 0;
        CardTime = 0;
        CurTime = 0;
        ResourceChange = null;
    }

    /// <summary>
    /// Two values change their names here: TotalPower is sent as TotalAction, and CurTime as
    /// Timestamp. ResourceChange is passed by reference, so it should not be changed after
    /// serializing.
    /// </summary>
    protected override void OnSerialize(Clientproto.Action action) =>
        action.ActionShopOpenCard = new()
        {
            Index = ChooseIndex,
            TotalAction = TotalPower,
            CardStatus = State,
            StatusTime = CardTime,
            Timestamp = CurTime,
            ResourceData = ResourceChange,
        };
}
