using System.Numerics;
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Owns the bubbles of all islands. Methods without a scene id work on the current island.</summary>
public sealed partial class BubbleModule : ModuleBase, ISavesState
{
    public const int BubbleShowCount = 4;
    public const int NoEvent = -1;

    private const int CurrentScene = -1;

    private readonly Dictionary<int, ServerBubble> _bubbles = [];

    private static int CurrentSceneId => GetModule<SceneModule>().CurrentSceneId;

    /// <summary>Ids start at 1 on every island. Only a bubble of goods for another island may take the highest id again.</summary>
    public ulong GetNextBubbleDataId(int sceneId = CurrentScene) =>
        ++GetOrAddIsland(sceneId == CurrentScene ? CurrentSceneId : sceneId).BubbleMaxId;

    /// <summary>Creates a bubble under an index from <see cref="GetNextBubbleDataId"/> and returns that index.</summary>
    public ulong CreateBubble(
        ulong index,
        BubbleType type,
        Vector3 localPosition,
        IEnumerable<int> goodsIds,
        int waitRefreshEventId = NoEvent
    )
    {
        var bubble = new BubbleContext(type, index, goodsIds, waitRefreshEventId, localPosition, isOtherScene: false);
        Add(GetOrAddIsland(CurrentSceneId), bubble);
        Logger.Info(LogTagDef.Game, "创建泡泡");
        GameEvents.Dispatch(EventIdDef.CreateBubble, bubble);
        return index;
    }

    /// <summary>Creates a bubble over the board and returns its id.</summary>
    public ulong CreateBubbleToScene(IEnumerable<int> goodsIds, Vector3 localPosition) =>
        CreateBubble(GetNextBubbleDataId(), BubbleType.SceneBubble, localPosition, goodsIds);

    /// <summary>Brings a recorded bubble back under its own id. Gives 0 when that id has been used, so no record is paid out twice.</summary>
    public ulong CreateBubbleToScene(Bubble record, Vector3 localPosition)
    {
        var island = GetOrAddIsland(CurrentSceneId);
        if (record.Index <= island.BubbleMaxId)
        {
            Logger.Error(LogTagDef.Game, "CreateBubbleToScene by server bubble fail! index {0} <= {1}", record.Index, island.BubbleMaxId);
            return 0;
        }
        island.BubbleMaxId = record.Index;
        return CreateBubble(record.Index, BubbleType.SceneBubble, localPosition, ParseLocalData(record.Ids, record.Nums));
    }

    /// <summary>
    /// Creates a bubble over a window and returns its id. If an event is given, the bubble shows its goods only at that event.
    /// </summary>
    public ulong CreateBubbleToUI(IEnumerable<int> goodsIds, Vector3 worldPosition, int waitRefreshEventId = NoEvent)
    {
        var canvas = HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Dialog);
        var place = canvas == null ? worldPosition : canvas.ToLocal(worldPosition);
        return CreateBubble(GetNextBubbleDataId(), BubbleType.UIBubble, place, goodsIds, waitRefreshEventId);
    }

    /// <summary>Creates a bubble over a window with the goods of a recorded bubble, under a new id.</summary>
    public ulong CreateBubbleToUI(Bubble record, Vector3 worldPosition, int waitRefreshEventId = NoEvent) =>
        CreateBubbleToUI(ParseLocalData(record.Ids, record.Nums), worldPosition, waitRefreshEventId);

    /// <summary>Goods for another island gather in its newest bubble until the player comes there.</summary>
    public void CreateOtherSceneBubble(int sceneId, List<int> goodsIds)
    {
        var island = GetOrAddIsland(sceneId);
        var newest = island.BubbleDic.GetValueOrDefault(island.BubbleMaxId);
        if (newest is { IsOtherSceneFlag: true })
        {
            newest.SetGoodsDrop([.. newest.GoodsDrop.GetGoodsDropIds(), .. goodsIds]);
            return;
        }
        ulong index = newest == null && island.BubbleMaxId > 0 ? island.BubbleMaxId : GetNextBubbleDataId(sceneId);
        Add(island, new(BubbleType.SceneBubble, index, goodsIds, NoEvent, Vector3.Zero, isOtherScene: true));
    }

    /// <summary>Turns a bubble over a window into one over the board. Called when the window closes.</summary>
    public void MoveBubbleToScene(ulong bubbleId)
    {
        var bubble = GetBubbleData(bubbleId);
        if (bubble == null && _bubbles.ContainsKey(CurrentSceneId))
            Logger.Error(LogTagDef.Game, "MoveBubbleToScene cannot find bubble data by id! {0}", bubbleId);
        if (bubble is not { Type: BubbleType.UIBubble })
            return;
        bubble.SetBubbleType(BubbleType.SceneBubble);
        GameEvents.Dispatch(EventIdDef.BubbleMoveToScene, bubbleId);
    }

    /// <summary>Empties a closing window's list of bubbles onto the board. Those of an island that the player has left stay there.</summary>
    public void MoveBubblesToScene(List<ulong> bubbleIds)
    {
        bubbleIds.FindAll(id => GetBubbleData(id) != null).ForEach(MoveBubbleToScene);
        bubbleIds.Clear();
    }

    /// <summary>Replaces a bubble's goods. A bubble that waits for an event refreshes its view only at that event.</summary>
    public void ResetBubbleData(ulong bubbleId, IEnumerable<int> goodsIds)
    {
        if (
            Find(bubbleId, "ResetBubbleData cannot get bubbleDataDic by sceneId {0}!", "ResetBubbleData cannot find bubble data by id {0}!")
            is not { } bubble
        )
            return;
        bubble.SetGoodsDrop(goodsIds);
        if (bubble.Type == BubbleType.SceneBubble || bubble.WaitRefreshEventId == NoEvent)
            GameEvents.Dispatch(EventIdDef.BubbleRefreshData, bubbleId);
    }

    /// <summary>
    /// Drops a bubble's goods around a cell. Those that find no room stay in it, or are discarded with <paramref name="ignorFull"/>.
    /// </summary>
    public bool DropBubbleData(ulong bubbleId, Cell location, bool ignorFull = false)
    {
        if (
            Find(bubbleId, "DropBubbleData cannot get bubbleDataDic by sceneId {0}!", "DropBubbleData cannot find bubble data by id {0}!")
            is not { } bubble
        )
            return false;
        bool isEmpty = GetModule<GoodsModule>().DropGoods(location, bubble.GoodsDrop, null);
        if (isEmpty || ignorFull)
        {
            _bubbles[CurrentSceneId].BubbleDic.Remove(bubbleId);
            GameEvents.Dispatch(EventIdDef.BubbleDropFinish, bubbleId);
            Logger.Info(LogTagDef.Game, "泡泡ID:{0} 已经掉落", bubbleId);
        }
        else
            HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_NO_SPACE");
        return isEmpty;
    }

    /// <summary>Drops all bubbles of an island onto the current board when its festival ends. Goods that find no room are lost.</summary>
    public bool DropBubbleDataByScene(int sceneId)
    {
        if (!_bubbles.TryGetValue(sceneId, out var island))
            return false;
        bool isEmpty = true;
        foreach (var bubble in island.BubbleDic.Values.ToList())
        {
            isEmpty &= GetModule<GoodsModule>().DropGoods(default, bubble.GoodsDrop, null);
            GameEvents.Dispatch(EventIdDef.BubbleDropFinish, bubble.BubbleIndex);
        }
        RemoveSceneBubble(sceneId);
        return isEmpty;
    }

    /// <summary>Empties the bubbles of an island that cannot be visited any more. Goods of the main island wait there in a bubble.</summary>
    public void SendBubblesHome(int sceneId)
    {
        List<int> goodsIds =
        [
            .. GetBubbleDataBySceneId(sceneId)
                .SelectMany(bubble => bubble.GoodsDrop.GetGoodsDropIds())
                .Where(goodsId => GoodsUtils.GetGoodsScene(goodsId).Contains(SceneDef.MainSceneId)),
        ];
        RemoveSceneBubble(sceneId);
        if (goodsIds.Count > 0)
            CreateOtherSceneBubble(SceneDef.MainSceneId, goodsIds);
    }

    public void RemoveSceneBubble(int sceneId) => _bubbles.GetValueOrDefault(sceneId)?.BubbleDic.Clear();

    public BubbleContext? GetBubbleData(ulong bubbleId) =>
        _bubbles.GetValueOrDefault(CurrentSceneId)?.BubbleDic.GetValueOrDefault(bubbleId);

    public BubbleType GetBubbleType(ulong bubbleId) =>
        Find(bubbleId, "GetBubbleType cannot get bubbleDataDic by sceneId {0}!", "GetBubbleType cannot find bubble data by id {0}!")?.Type
        ?? BubbleType.UIBubble;

    public IReadOnlyCollection<BubbleContext> GetAllBubbleData() => GetBubbleDataBySceneId(CurrentSceneId);

    public IReadOnlyCollection<BubbleContext> GetBubbleDataBySceneId(int sceneId) =>
        _bubbles.TryGetValue(sceneId, out var island) ? island.BubbleDic.Values : [];

    /// <summary>
    /// The goods ids of a bubble's icons, last goods first, with 0 for an empty slot. Empty when there is no such bubble.
    /// </summary>
    public int[] GetBubbleShowGoodsIds(ulong bubbleId)
    {
        if (
            Find(
                bubbleId,
                "GetBubbleShowGoodsIds cannot get bubbleDataDic by sceneId {0}!",
                "GetBubbleShowGoodsIds cannot get bubbleData by sceneId {0}!"
            )
            is not { } bubble
        )
            return [];
        return [.. Enumerable.Reverse(bubble.GoodsDrop.GetGoodsDropIds()).Concat(new int[BubbleShowCount]).Take(BubbleShowCount)];
    }

    private static void Add(ServerBubble island, BubbleContext bubble) => island.BubbleDic.Add(bubble.BubbleIndex, bubble);

    private ServerBubble GetOrAddIsland(int sceneId) => _bubbles.TryGetValue(sceneId, out var island) ? island : _bubbles[sceneId] = new();

    /// <summary>Logs one of the caller's errors when the current island is unknown or has no such bubble.</summary>
    private BubbleContext? Find(ulong bubbleId, string islandError, string bubbleError)
    {
        var bubble = GetBubbleData(bubbleId);
        if (!_bubbles.ContainsKey(CurrentSceneId))
            Logger.Error(LogTagDef.Game, islandError, CurrentSceneId);
        else if (bubble == null)
            Logger.Error(LogTagDef.Game, bubbleError, bubbleId);
        return bubble;
    }
}
