using System.Numerics;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Common.Utils;

/// <summary>
/// Parses and grants reward texts such as "2_50_0|3_2_1001", whose items are type, amount and goods id. A malformed text throws and grants
/// nothing.
/// </summary>
public static class RewardUtils
{
    /// <summary>Parses one item of a reward text. Missing numbers count as 0.</summary>
    public static Reward ParseItemString(string text)
    {
        int[] numbers =
        [
            .. text.Split('_').Select(part => TableNumber.Truncated(part) ?? throw new FormatException($"No reward: {text}")),
            0,
            0,
        ];
        return new((RewardTypeDef)numbers[0], numbers[2], numbers[1]);
    }

    public static IEnumerable<Reward> TravelRewards(string text) => text.Split('|').Select(ParseItemString);

    /// <summary>Such as "Coins x20".</summary>
    public static string Describe(Reward reward) => $"{GetName(reward)} x{reward.Count}";

    private static string GetName(Reward reward) =>
        reward.RewardType switch
        {
            RewardTypeDef.Diamond => LocalizationUtils.GetLocalizedText("ID_DIAMOND"),
            RewardTypeDef.Gold => LocalizationUtils.GetLocalizedText("ID_GOLD"),
            RewardTypeDef.Goods => GoodsUtils.GetGoodsName(reward.GoodsId),
            RewardTypeDef.Power => LocalizationUtils.GetLocalizedText("ID_POWER"),
            RewardTypeDef.ActivityPower => LocalizationUtils.GetLocalizedText("ID_ACTIVITY_POWER"),
            _ => "",
        };

    /// <summary>Sums the amounts of each reward type, in the order of the types, and lists the goods one by one.</summary>
    public static SortedDictionary<RewardTypeDef, int> TravelAndCollectRewards(string text, out List<int> goodsIds)
    {
        var totals = new SortedDictionary<RewardTypeDef, int>();
        goodsIds = [];
        foreach (var reward in TravelRewards(text))
            if (reward.RewardType == RewardTypeDef.Goods)
                goodsIds.AddRange(Enumerable.Repeat(reward.GoodsId, Math.Max(0, reward.Count)));
            else if (GetResourceTypeByRewardType(reward.RewardType) != ResourceType.None)
                totals[reward.RewardType] = totals.GetValueOrDefault(reward.RewardType) + reward.Count;
            else
                throw new ArgumentException($"Unhandled reward type: {(int)reward.RewardType}");
        return totals;
    }

    /// <summary>Returns None for goods and for unknown types.</summary>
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

    /// <summary>Grants a reward; its goods go into a bubble over the board.</summary>
    public static List<RewardReceivedData> AddRewardsV1(string text)
    {
        var received = Grant(text, 0, ticketDelay: 1000, out var goodsIds);
        if (goodsIds.Count > 0)
            received.Add(
                new(RewardTypeDef.Goods, 0, Bubbles.CreateBubbleToScene(goodsIds, UILevel.GetLocalPositionByScreenCenter(UILevel.Object)))
            );
        return received;
    }

    /// <summary>Grants a reward; its goods go into a bubble at a point of the window that gives them.</summary>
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

    /// <summary>Grants the resources of a reward and shows them flying out of an item. Goods are not granted.</summary>
    public static void AddRewardsV3(string text, ulong entityId)
    {
        var effect = new ResourceAddEventContext(0);
        foreach (var part in Grant(text, 0, ticketDelay: 0, out _))
            effect.ResourceAddContexts.Add(new(entityId, [new(GetGrantedType(part.RewardType), part.ResourceDeltaValue)]));
        if (effect.ResourceAddContexts.Count > 0)
            GameEvents.Dispatch(EventIdDef.ResourceAddEffect, effect);
    }

    private static BubbleModule Bubbles => HotfixApp.GetModule<BubbleModule>();

    /// <summary>Grants the total of each resource type. The delays are milliseconds until the counters update.</summary>
    private static List<RewardReceivedData> Grant(string text, int delay, int ticketDelay, out List<int> goodsIds)
    {
        var received = new List<RewardReceivedData>();
        foreach (var (type, count) in TravelAndCollectRewards(text, out goodsIds))
            if (count > 0)
            {
                Purse.Add(GetGrantedType(type), count, type < RewardTypeDef.TicketLow ? delay : ticketDelay);
                received.Add(new(type, count));
            }
        return received;
    }

    /// <summary>Festival energy is kept and shown as the current island's ordinary energy.</summary>
    private static ResourceType GetGrantedType(RewardTypeDef type) =>
        type == RewardTypeDef.ActivityPower ? ResourceType.Power : GetResourceTypeByRewardType(type);
}
