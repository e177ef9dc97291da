using System.Globalization;
using System.Numerics;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Common.Utils;

/// <summary>
/// Reads and grants reward texts such as "2_50_0|3_2_1001": type, number and goods id, item after item. A text with a mistake grants nothing
/// and throws.
/// </summary>
public static class RewardUtils
{
    /// <summary>Parts that are missing count as 0.</summary>
    public static Reward ParseItemString(string text)
    {
        int[] numbers =
        [
            .. text.Split('_').Select(part => (int)double.Parse(part, NumberStyles.Float, CultureInfo.InvariantCulture)),
            0,
            0,
        ];
        return new((RewardTypeDef)numbers[0], numbers[2], numbers[1]);
    }

    public static IEnumerable<Reward> TravelRewards(string text) => text.Split('|').Select(ParseItemString);

    /// <summary>By what it is shown. None for goods.</summary>
    public static ResourceType GetResourceTypeByRewardType(RewardTypeDef type) =>
        type switch
        {
            RewardTypeDef.Diamond => ResourceType.Diamond,
            RewardTypeDef.Gold => ResourceType.Gold,
            RewardTypeDef.Power => ResourceType.Power,
            RewardTypeDef.ActivityPower => ResourceType.ActivityPower,
            RewardTypeDef.TicketLow => ResourceType.TicketLow,
            RewardTypeDef.TicketMiddle => ResourceType.TicketMiddle,
            RewardTypeDef.TicketHigh => ResourceType.TicketHigh,
            _ => ResourceType.None,
        };

    /// <summary>Goods float above the board.</summary>
    public static List<RewardReceivedData> AddRewardsV1(string text)
    {
        var received = Grant(text, 0, ticketDelay: 1000, out var goodsIds);
        if (goodsIds.Count > 0)
            received.Add(
                new(RewardTypeDef.Goods, 0, Bubbles.CreateBubbleToScene(goodsIds, UILevel.GetLocalPositionByScreenCenter(UILevel.Object)))
            );
        return received;
    }

    /// <summary>Goods wait in a bubble at a point of the window that gives them.</summary>
    public static List<RewardReceivedData> AddRewardsV2(string text, Vector3 worldPosition)
    {
        var received = Grant(text, 1000, ticketDelay: 1000, out var goodsIds);
        if (goodsIds.Count == 0)
            return received;
        ulong bubbleId = Bubbles.CreateBubbleToUI(goodsIds, worldPosition);
        GameEvents.Dispatch(EventIdDef.CreateShippingBubble, bubbleId);
        received.Add(new(RewardTypeDef.Goods, 0, bubbleId));
        return received;
    }

    /// <summary>Everything but goods, flying out of an item.</summary>
    public static void AddRewardsV3(string text, ulong entityId)
    {
        var effect = new ResourceAddEventContext(0);
        foreach (var part in Grant(text, 0, ticketDelay: 0, out _))
            effect.ResourceAddContexts.Add(new(entityId, [new(GetGrantedType(part.RewardType), part.ResourceDeltaValue)]));
        if (effect.ResourceAddContexts.Count > 0)
            GameEvents.Dispatch(EventIdDef.ResourceAddEffect, effect);
    }

    private static BubbleModule Bubbles => HotfixApp.GetModule<BubbleModule>();

    /// <summary>Each kind once, in the order of the types. Delays are milliseconds until the counters show it.</summary>
    private static List<RewardReceivedData> Grant(string text, int delay, int ticketDelay, out List<int> goodsIds)
    {
        var rewards = ReadAll(text).ToLookup(reward => reward.RewardType);
        goodsIds = [.. rewards[RewardTypeDef.Goods].SelectMany(reward => Enumerable.Repeat(reward.GoodsId, Math.Max(0, reward.Count)))];
        var received = new List<RewardReceivedData>();
        foreach (var type in Enum.GetValues<RewardTypeDef>())
            if (type != RewardTypeDef.Goods && rewards[type].Sum(reward => reward.Count) is > 0 and var count)
            {
                Grant(GetGrantedType(type), count, type < RewardTypeDef.TicketLow ? delay : ticketDelay);
                received.Add(new(type, count));
            }
        return received;
    }

    /// <summary>To the purse or to the island on screen, whichever keeps it.</summary>
    public static void Grant(ResourceType type, int count, int delay)
    {
        if (type is ResourceType.Diamond or ResourceType.Gold)
            HotfixApp.GetModule<PlayerModule>().AddPlayerResources(type, count, delay, sendEvent: true);
        else
            HotfixApp.GetModule<SceneModule>().AddSceneResources(type, count, delay, null, sendEvent: true);
    }

    private static List<Reward> ReadAll(string text)
    {
        var rewards = TravelRewards(text).ToList();
        foreach (var reward in rewards)
            if (reward.RewardType == RewardTypeDef.None || !Enum.IsDefined(reward.RewardType))
                throw new ArgumentException($"Unhandled reward type: {(int)reward.RewardType}");
        return rewards;
    }

    /// <summary>The energy of a festival island is that island's energy.</summary>
    private static ResourceType GetGrantedType(RewardTypeDef type) =>
        type == RewardTypeDef.ActivityPower ? ResourceType.Power : GetResourceTypeByRewardType(type);
}
