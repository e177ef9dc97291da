/*
 * Translates the game's own action types into the protocol's action ids.
 * PlayerActionRecord.Serialize passes its GetActionType result to ClientActionToServerAction,
 * which looks it up in ActionMap, and the number becomes the message's ActionId. A new kind of
 * record therefore needs an entry here besides its own class.
 */
using Clientproto;

namespace Hotfix.Common.Constant;

public static class PlayerActionDef
{
    /// <summary>
    /// Types may share an id: six of them, PayNoAdsBuy and PayGrowFundRewardReceive included, map
    /// to IdActionPayRecvReward, so an id cannot be turned back into one type.
    /// </summary>
    public static readonly IReadOnlyDictionary<PlayerActionType, ACTION> ActionMap = new Dictionary<PlayerActionType, ACTION>
    {
        [PlayerActionType.MoveGoods] = ACTION.IdActionMove,
        [PlayerActionType.MergeGoods] = ACTION.IdActionMerge,
        [PlayerActionType.CollectGoods] = ACTION.IdActionCollect,
        [PlayerActionType.Dig] = ACTION.IdActionDigMine,
        [PlayerActionType.Build] = ACTION.IdActionBuild,
        [PlayerActionType.UnlockArea] = ACTION.IdActionUnlockArea,
        [PlayerActionType.ActiveArea] = ACTION.IdActionActiveArea,
        [PlayerActionType.OpenActivity] = ACTION.IdActionNoviceActSetOpen,
        [PlayerActionType.PurchaseVocher] = ACTION.IdActionCommActBuyVip,
        [PlayerActionType.ActivityAwardReceive] = ACTION.IdActionCommActRecvAward,
        [PlayerActionType.PayResourcesRewardReceive] = ACTION.IdActionPayRecvReward,
        [PlayerActionType.PayGiftShopRewardReceive] = ACTION.IdActionPayRecvReward,
        [PlayerActionType.PayWorkerShopRewardReceive] = ACTION.IdActionPayRecvReward,
        [PlayerActionType.PayIslandShopRewardReceive] = ACTION.IdActionPayRecvReward,
        [PlayerActionType.ShopPurchase] = ACTION.IdActionShopBuy,
        [PlayerActionType.ShopRefresh] = ACTION.IdActionShopRefresh,
        [PlayerActionType.TimeLimitGiftOpen] = ACTION.IdActionPayTimeGiftOccur,
        [PlayerActionType.HeroLevelUp] = ACTION.IdActionHeroLevelUp,
        [PlayerActionType.MakeOrder] = ACTION.IdActionMakeOrder,
        [PlayerActionType.RecvOrder] = ACTION.IdActionRecvOrder,
        [PlayerActionType.DispatchOrder] = ACTION.IdActionDispatchOrder,
        [PlayerActionType.SpeedUpOrder] = ACTION.IdActionSpeedUpOrder,
        [PlayerActionType.ManualShopPurchase] = ACTION.IdActionActionShopBuyGift,
        [PlayerActionType.ManualShopRefresh] = ACTION.IdActionActionShopRefresh,
        [PlayerActionType.ManualShopScratcher] = ACTION.IdActionActionShopOpenCard,
        [PlayerActionType.ManualShopScratcherRefresh] = ACTION.IdActionActionShopRefreshOpenCard,
        [PlayerActionType.UnlockFunc] = ACTION.IdActionUnlockFunc,
        [PlayerActionType.TreeReplace] = ACTION.IdActionTreeReplace,
        [PlayerActionType.PayGrowFundRewardReceive] = ACTION.IdActionPayRecvReward,
        [PlayerActionType.PayNoAdsBuy] = ACTION.IdActionPayRecvReward,
    };

    /// <summary>Returns 0, with a warning, for a type that the server does not know.</summary>
    public static uint ClientActionToServerAction(PlayerActionType type)
    {
        // ShopRefresh, for example, finds IdActionShopRefresh and yields that enum member's number
        // as a uint.
        if (ActionMap.TryGetValue(type, out var action))
            return (uint)action;
        // Nothing is thrown, so Serialize goes on and the record is still logged and queued, with
        // ActionId 0. The warning repeats at each serialization.
        Logger.Warning(LogTagDef.PlayerSync, "Get server action id failed: {0}", type);
        return 0;
    }
}
