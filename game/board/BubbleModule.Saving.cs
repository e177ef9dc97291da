using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Bubbles as the server keeps them: equal goods in a row are one entry with their number. All come back as bubbles over the board.</summary>
public sealed partial class BubbleModule
{
    [Event(EventIdDef.UserLogin)]
    public void OnUserLogin(IEvent e)
    {
        if (!e.TryGetContext<S2C_Login>(out var login))
            return;
        _bubbles.Clear();
        foreach (var (sceneId, saved) in login.SceneBubbles)
            Load(GetOrAddIsland(sceneId), saved);
    }

    public void Save(SetData state)
    {
        state.SceneBubbles.Clear();
        foreach (var (sceneId, island) in _bubbles)
        {
            var saved = state.SceneBubbles[sceneId] = new() { BubbleIndex = island.BubbleMaxId };
            foreach (var bubble in island.BubbleDic.Values)
                if (GetBubbleData(bubble) is { } record)
                    saved.Bubbles[bubble.BubbleIndex] = record;
        }
    }

    /// <summary>Null for an empty bubble.</summary>
    public static Bubble? GetBubbleData(BubbleContext bubble)
    {
        var record = new Bubble
        {
            Index = bubble.BubbleIndex,
            PosX = bubble.LocalPosition.X,
            PosY = bubble.LocalPosition.Y,
            Flag = bubble.IsOtherSceneFlag,
        };
        foreach (int goodsId in bubble.GoodsDrop.GetGoodsDropIds().Where(goodsId => goodsId > 0))
            if (record.Ids.Count > 0 && record.Ids[^1] == goodsId)
                record.Nums[^1]++;
            else
            {
                record.Ids.Add(goodsId);
                record.Nums.Add(1);
            }
        return record.Ids.Count > 0 ? record : null;
    }

    /// <summary>The goods, one by one.</summary>
    public static List<int> ParseLocalData(IReadOnlyCollection<int> ids, IReadOnlyCollection<int> nums)
    {
        if (ids.Count == nums.Count)
            return [.. ids.Zip(nums).SelectMany(run => Enumerable.Repeat(run.First, Math.Max(0, run.Second)))];
        Logger.Error(LogTagDef.Game, "Bubble ParseServerIds fail! {0} != {1}", ids.Count, nums.Count);
        return [];
    }

    /// <summary>Later bubbles count on from the highest id of all, whatever the server holds for it.</summary>
    private static void Load(ServerBubble island, SceneBubbles saved)
    {
        island.BubbleMaxId = saved.Bubbles.Keys.Append(saved.BubbleIndex).Max();
        foreach (var (bubbleId, bubble) in saved.Bubbles)
            if (ParseLocalData(bubble.Ids, bubble.Nums) is { Count: > 0 } goodsIds)
                Add(island, new(BubbleType.SceneBubble, bubbleId, goodsIds, NoEvent, new(bubble.PosX, bubble.PosY, 0), bubble.Flag));
    }
}
