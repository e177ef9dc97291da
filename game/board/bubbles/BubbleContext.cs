using System.Numerics;

namespace Hotfix.Game.Modules;

/// <summary>Goods that the player has won and that do not lie on the board yet.</summary>
public sealed class BubbleContext(
    BubbleType type,
    ulong bubbleIndex,
    IEnumerable<int> goodsIds,
    int waitRefreshEventId,
    Vector3 localPosition,
    bool isOtherScene
)
{
    public BubbleType Type { get; private set; } = type;

    /// <summary>The bubble's id, which is unique within its island.</summary>
    public ulong BubbleIndex { get; } = bubbleIndex;

    public GoodsDrop GoodsDrop { get; private set; } = new(goodsIds);

    /// <summary>The event that a bubble over a window waits for before it plays its receive effect; -1 for none.</summary>
    public int WaitRefreshEventId { get; } = waitRefreshEventId;

    /// <summary>The position in the canvas that shows the bubble. The view keeps it up to date.</summary>
    public Vector3 LocalPosition { get; set; } = localPosition;

    /// <summary>True when the goods were won on another island and the bubble has not flown in yet.</summary>
    public bool IsOtherSceneFlag { get; private set; } = isOtherScene;

    public void SetBubbleType(BubbleType type) => Type = type;

    public void SetOtherSceneFlag(bool isOtherScene) => IsOtherSceneFlag = isOtherScene;

    public void SetGoodsDrop(IEnumerable<int> goodsIds) => GoodsDrop = new(goodsIds);

    public void SetGoodsDrop(IEnumerable<GoodsDropItem> items) => GoodsDrop = new(items);
}
