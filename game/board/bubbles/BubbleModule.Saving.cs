using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>
/// Loads and saves the bubbles. Runs of equal goods are stored as an id and a count. Every loaded bubble floats over the board.
/// </summary>
public sealed partial class BubbleModule
{
    [Event(EventIdDef.UserLogin)]
    public void OnUserLogin(IEvent e)
    {
        if (e.TryGetContext<S2C_Login>(out var login))
            LoadBubbleDataByServer(login.SceneBubbles);
    }

    public void Save(SetData state) => GetBubblesToServer(state.SceneBubbles);

    public void LoadBubbleDataByServer(IDictionary<int, SceneBubbles> islands)
    {
        _bubbles.Clear();
        foreach (var (sceneId, saved) in islands)
            LoadServerBubbleDic(GetOrAddIsland(sceneId), saved);
    }

    /// <summary>Clears the map and fills it with the bubbles of every island.</summary>
    public void GetBubblesToServer(IDictionary<int, SceneBubbles> islands)
    {
        islands.Clear();
        foreach (var (sceneId, island) in _bubbles)
            islands[sceneId] = ParseServerBubbleDic(island);
    }

    /// <summary>The saved form of a bubble, or null when it holds no goods.</summary>
    public static Bubble? GetBubbleData(BubbleContext bubble) =>
        SimplifyDropIds(bubble.GoodsDrop.GetGoodsDropIds()) is ({ Count: > 0 } ids, var nums)
            ? new()
            {
                Index = bubble.BubbleIndex,
                PosX = bubble.LocalPosition.X,
                PosY = bubble.LocalPosition.Y,
                Flag = bubble.IsOtherSceneFlag,
                Ids = { ids },
                Nums = { nums },
            }
            : null;

    /// <summary>Runs of equal goods: 5, 5, 0, 5, 7 gives the ids 5, 5, 7 and the numbers 2, 1, 1.</summary>
    public static (List<int> Ids, List<int> Nums) SimplifyDropIds(IEnumerable<int> goodsIds)
    {
        List<(int Id, int Num)> runs = [];
        foreach (int goodsId in goodsIds)
            if (runs is [.., var last] && last.Id == goodsId)
                runs[^1] = (goodsId, last.Num + 1);
            else
                runs.Add((goodsId, 1));
        runs.RemoveAll(run => run.Id < 1);
        return (runs.ConvertAll(run => run.Id), runs.ConvertAll(run => run.Num));
    }

    /// <summary>Expands run-length encoded goods into one id per piece.</summary>
    public static List<int> ParseLocalData(IReadOnlyCollection<int> ids, IReadOnlyCollection<int> nums)
    {
        if (ids.Count == nums.Count)
            return [.. ids.Zip(nums).Where(run => run.First >= 0).SelectMany(run => Enumerable.Repeat(run.First, Math.Max(0, run.Second)))];
        Logger.Error(LogTagDef.Game, "Bubble ParseServerIds fail! {0} != {1}", ids.Count, nums.Count);
        return [];
    }

    private static SceneBubbles ParseServerBubbleDic(ServerBubble island)
    {
        var saved = new SceneBubbles { BubbleIndex = island.BubbleMaxId };
        foreach (var bubble in island.BubbleDic.Values)
            if (GetBubbleData(bubble) is { } record)
                saved.Bubbles[bubble.BubbleIndex] = record;
        return saved;
    }

    /// <summary>New ids continue from the highest loaded id, even if the saved counter is lower.</summary>
    private static void LoadServerBubbleDic(ServerBubble island, SceneBubbles saved)
    {
        island.BubbleMaxId = saved.Bubbles.Keys.Append(saved.BubbleIndex).Max();
        foreach (var (bubbleId, bubble) in saved.Bubbles)
            if (ParseLocalData(bubble.Ids, bubble.Nums) is { Count: > 0 } goodsIds)
                Add(island, new(BubbleType.SceneBubble, bubbleId, goodsIds, NoEvent, new(bubble.PosX, bubble.PosY, 0), bubble.Flag));
    }
}
