using Clientproto;
using GameEngine;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>Grants the rewards of mails and invite codes. The server pays only once, so both methods grant everything.</summary>
public static class ServerGift
{
    private const int FlightMilliseconds = 800;

    /// <summary>
    /// Fetches a gift and grants it, in the window if that is still open. Returns the id of the bubble over the window, or 0 without one;
    /// null when the server gives nothing.
    /// </summary>
    public static Task<ulong?> Claim(Func<Task<Drop?>> fetch, ObjectView window, Transform bubblePos, Transform effectPos) =>
        HotfixApp
            .GetModule<PlayerSyncModule>()
            .Claim<ulong?>(async () =>
            {
                if (await fetch() is not { } drop)
                    return null;
                if (window.Object != null)
                    return GrantInWindow(drop, bubblePos, effectPos);
                GrantWithoutWindow(drop);
                return 0;
            });

    /// <summary>
    /// Flies resources to their counters and goods into a bubble over the window. Returns the bubble's id, or 0 without goods.
    /// </summary>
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

    /// <summary>For a reply that arrives after its window has closed: grants without effects and puts the bubble on the board.</summary>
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

    /// <summary>Grants gold, diamonds and days, and returns the resources that get a fly effect.</summary>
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
        if (drop.Resources.GetValueOrDefault(MailModule.ResourceTypeNoAds) is > 0 and var noAdsDays)
        {
            player.AddNoAdsTime(int.CreateSaturating(noAdsDays * DateTimeUtils.SecondsInDay));
            GameEvents.Dispatch(EventIdDef.NoAdsBegin);
        }
        if (drop.Resources.GetValueOrDefault(MailModule.ResourceTypeWorker) is > 0 and var workerDays)
            HotfixApp.GetModule<SceneModule>().AddWorkerTime(workerDays * DateTimeUtils.SecondsInDay);
        return money;
    }
}
