/*
 * Carries the restock time, the card's status with its time, and the card's list into the
 * ActionShopRefresh part of the action message.
 */
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Records a restock of the tea shop, with the state of its scratch card.</summary>
public sealed class PARManualShopRefresh : PlayerActionRecord
{
    public long CurTime { get; set; }
    public long ShopRefreshTime { get; set; }
    public EmActionShopCardStatus State { get; set; }
    public long CardTime { get; set; }
    public List<int>? CardList { get; set; }

    public override PlayerActionType GetActionType() => PlayerActionType.ManualShopRefresh;

    public override void Reset()
    {
        CurTime = 0;
        ShopRefreshTime = 0;
        CardTime = 0;
        CardList = null;
    }

    /// <summary>
    /// A missing CardList is sent as an empty list, because a repeated field cannot take null. The
    /// numbers are copied into the message.
    /// </summary>
    protected override void OnSerialize(Clientproto.Action action) =>
        action.ActionShopRefresh = new()
        {
            RefreshTime = ShopRefreshTime,
            CardStatus = State,
            StatusTime = CardTime,
            CardList = { CardList ?? [] },
        };
}
