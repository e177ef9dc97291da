using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>A new scratch card.</summary>
public sealed class PARManualShopScratcherRefresh : PlayerActionRecord
{
    public long CurTime { get; set; }
    public EmActionShopCardStatus State { get; set; }
    public long CardTime { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.ManualShopScratcherRefresh;

    protected override void OnSerialize(Clientproto.Action action) =>
        action.ActionShopRefreshOpenCard = new() { CardStatus = State, StatusTime = CardTime };
}
