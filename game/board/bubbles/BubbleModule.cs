using System.Numerics;
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>The bubbles of all islands. What names no island means the present one.</summary>
public sealed partial class BubbleModule : ModuleBase, ISavesState
{
    public const int BubbleShowCount = 4;
    public const int NoEvent = -1;

    private const int CurrentScene = -1;

    private readonly Dictionary<int, ServerBubble> _bubbles = [];

    private static int CurrentSceneId => GetModule<SceneModule>().CurrentSceneId;

    /// <summary>Ids start at 1 on every island and never come back.</summary>
    public ulong GetNextBubbleDataId(int sceneId = CurrentScene) =>
        ++GetOrAddIsland(sceneId == CurrentScene ? CurrentSceneId : sceneId).BubbleMaxId;

    /// <summary>The index comes from <see cref="GetNextBubbleDataId"/>, and is given back.</summary>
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
        GameEvents.Dispatch(EventIdDef.CreateBubble, bubble);
        return index;
    }

    /// <summary>Over the board. Gives the id of the bubble.</summary>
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

    /// <summary>Over a window, where it waits for an event, if one is named, before it shows what it has received.</summary>
    public ulong CreateBubbleToUI(IEnumerable<int> goodsIds, Vector3 worldPosition, int waitRefreshEventId = NoEvent)
    {
        var canvas = HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Dialog);
        var place = canvas == null ? worldPosition : canvas.ToLocal(worldPosition);
        return CreateBubble(GetNextBubbleDataId(), BubbleType.UIBubble, place, goodsIds, waitRefreshEventId);
    }

    /// <summary>The goods of a recorded bubble, under a new id.</summary>
    public ulong CreateBubbleToUI(Bubble record, Vector3 worldPosition, int waitRefreshEventId = NoEvent) =>
        CreateBubbleToUI(ParseLocalData(record.Ids, record.Nums), worldPosition, waitRefreshEventId);

    /// <summary>Goods for another island gather in its newest bubble until the player comes there.</summary>
    public void CreateOtherSceneBubble(int sceneId, List<int> goodsIds)
    {
        var island = GetOrAddIsland(sceneId);
        if (island.BubbleDic.GetValueOrDefault(island.BubbleMaxId) is { IsOtherSceneFlag: true } newest)
            newest.SetGoodsDrop([.. newest.GoodsDrop.GetGoodsDropIds(), .. goodsIds]);
        else
            Add(island, new(BubbleType.SceneBubble, GetNextBubbleDataId(sceneId), goodsIds, NoEvent, Vector3.Zero, isOtherScene: true));
    }

    /// <summary>The window has closed: its bubble goes to the board.</summary>
    public void MoveBubbleToScene(ulong bubbleId)
    {
        if (Find(bubbleId) is not { Type: BubbleType.UIBubble } bubble)
            return;
        bubble.SetBubbleType(BubbleType.SceneBubble);
        GameEvents.Dispatch(EventIdDef.BubbleMoveToScene, bubbleId);
    }

    /// <summary>The bubble holds these goods from now on. One that waits for an event shows them then.</summary>
    public void ResetBubbleData(ulong bubbleId, IEnumerable<int> goodsIds)
    {
        if (Find(bubbleId) is not { } bubble)
            return;
        bubble.SetGoodsDrop(goodsIds);
        if (bubble.Type == BubbleType.SceneBubble || bubble.WaitRefreshEventId == NoEvent)
            GameEvents.Dispatch(EventIdDef.BubbleRefreshData, bubbleId);
    }

    /// <summary>Its goods come out around a cell. What finds no room stays in it, or is lost if that is to be ignored.</summary>
    public bool DropBubbleData(ulong bubbleId, Cell location, bool ignorFull = false)
    {
        if (Find(bubbleId) is not { } bubble)
            return false;
        bool isEmpty = GetModule<GoodsModule>().DropGoods(location, bubble.GoodsDrop, null);
        if (isEmpty || ignorFull)
        {
            _bubbles[CurrentSceneId].BubbleDic.Remove(bubbleId);
            GameEvents.Dispatch(EventIdDef.BubbleDropFinish, bubbleId);
        }
        else
            HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_NO_SPACE");
        return isEmpty;
    }

    /// <summary>A festival is over: the goods that still float above its island come to the present one, as far as there is room.</summary>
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

    public void RemoveSceneBubble(int sceneId) => _bubbles.GetValueOrDefault(sceneId)?.BubbleDic.Clear();

    public BubbleContext? GetBubbleData(ulong bubbleId) =>
        _bubbles.GetValueOrDefault(CurrentSceneId)?.BubbleDic.GetValueOrDefault(bubbleId);

    public BubbleType GetBubbleType(ulong bubbleId) => Find(bubbleId)?.Type ?? BubbleType.UIBubble;

    public IReadOnlyCollection<BubbleContext> GetAllBubbleData() => GetBubbleDataBySceneId(CurrentSceneId);

    public IReadOnlyCollection<BubbleContext> GetBubbleDataBySceneId(int sceneId) =>
        _bubbles.TryGetValue(sceneId, out var island) ? island.BubbleDic.Values : [];

    /// <summary>The goods that can be seen in it, the last ones first; 0 for a free place.</summary>
    public int[] GetBubbleShowGoodsIds(ulong bubbleId)
    {
        var shown = new int[BubbleShowCount];
        var goodsIds = Enumerable.Reverse(Find(bubbleId)?.GoodsDrop.GetGoodsDropIds() ?? []);
        foreach (var (i, goodsId) in goodsIds.Take(BubbleShowCount).Index())
            shown[i] = goodsId;
        return shown;
    }

    private static void Add(ServerBubble island, BubbleContext bubble) => island.BubbleDic.Add(bubble.BubbleIndex, bubble);

    private ServerBubble GetOrAddIsland(int sceneId) => _bubbles.TryGetValue(sceneId, out var island) ? island : _bubbles[sceneId] = new();

    private BubbleContext? Find(ulong bubbleId)
    {
        var bubble = GetBubbleData(bubbleId);
        if (bubble == null)
            Logger.Error(LogTagDef.Game, "There is no bubble {0} on island {1}", bubbleId, CurrentSceneId);
        return bubble;
    }
}
