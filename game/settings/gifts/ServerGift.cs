using Clientproto;
using GameEngine;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>Hands out what the server pays for letters and secret words. The server pays only once, so no way of calling this drops anything.</summary>
public static class ServerGift
{
    private const int FlightMilliseconds = 800;

    /// <summary>Amounts fly to their counters, and goods into a bubble over the window. Gives the bubble's id, or 0 without goods.</summary>
    public static ulong GrantInWindow(Drop drop, Transform bubblePos, Transform effectPos)
    {
        var effect = new UIPlayEffectEventContext(effectPos, 0);
        effect.ResourcesContexts.AddRange(GrantAmounts(drop, FlightMilliseconds));
        ulong bubbleId = 0;
        if (drop.Bubble is { Ids: [var firstGoods, ..] } goods)
        {
            bubbleId = HotfixApp
                .GetModule<BubbleModule>()
                .CreateBubbleToUI(goods, bubblePos.Position, (int)EventIdDef.UIMaterialAddComplete);
            GameEvents.Dispatch(
                EventIdDef.UIMaterialAdd,
                new UIMaterialAddEventContext(effectPos.Position, bubblePos.Position, firstGoods, BubbleFromPart.Common)
            );
        }
        GameEvents.Dispatch(EventIdDef.UIPlayEffect, effect);
        return bubbleId;
    }

    /// <summary>For a reply whose window has closed meanwhile: nothing flies, and the bubble appears over the board.</summary>
    public static void GrantWithoutWindow(Drop drop)
    {
        GrantAmounts(drop, 0);
        if (drop.Bubble is { Ids.Count: > 0 } goods)
            HotfixApp
                .GetModule<BubbleModule>()
                .CreateBubbleToScene(
                    BubbleModule.ParseLocalData(goods.Ids, goods.Nums),
                    UILevel.GetLocalPositionByScreenCenter(UILevel.Object)
                );
    }

    /// <summary>Gives the amounts that have a counter to fly to.</summary>
    private static List<ResourcesContext> GrantAmounts(Drop drop, int delay)
    {
        var player = HotfixApp.GetModule<PlayerModule>();
        List<ResourcesContext> money =
        [
            new(ResourceType.Gold, drop.Resources.GetValueOrDefault(MailModule.ResourceTypeGold)),
            new(ResourceType.Diamond, drop.Resources.GetValueOrDefault(MailModule.ResourceTypeDiamond)),
        ];
        money.RemoveAll(amount => amount.ResourcesCount <= 0);
        foreach (var (type, count) in money)
            player.AddPlayerResources(type, count, delay, sendEvent: true);
        if (drop.Resources.GetValueOrDefault(MailModule.ResourceTypeNoAds) is > 0 and var quietDays)
        {
            player.AddNoAdsTime(int.CreateSaturating(quietDays * DateTimeUtils.SecondsInDay));
            GameEvents.Dispatch(EventIdDef.NoAdsBegin);
        }
        if (drop.Resources.GetValueOrDefault(MailModule.ResourceTypeWorker) is > 0 and var workerDays)
            AddWorkerTime(workerDays * DateTimeUtils.SecondsInDay);
        return money;
    }

    /// <summary>A hired worker stays beyond his time while he is busy; his new days then count from now.</summary>
    private static void AddWorkerTime(long seconds)
    {
        var island = HotfixApp.GetModule<SceneModule>();
        if (island.CurrentScene!.ContainsBuyWorker(out long expire))
            island.SetWorkerExpireTime(Math.Max(expire, ServerClock.Now) + seconds);
        else
            island.AddWorker(ServerClock.Now + seconds);
    }
}
