using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>A cell of the scratch card, and what was won there.</summary>
public sealed class PARManualShopScratcher : PlayerActionRecord
{
    public int ChooseIndex { get; set; }
    public int TotalPower { get; set; }
    public EmActionShopCardStatus State { get; set; }
    public long CardTime { get; set; }
    public long CurTime { get; set; }
    public ResourceChangeInAction? ResourceChange { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.ManualShopScratcher;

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
