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

    /// <summary>Unique on its island.</summary>
    public ulong BubbleIndex { get; } = bubbleIndex;

    public GoodsDrop GoodsDrop { get; private set; } = new(goodsIds);

    /// <summary>The event for which a bubble over a window waits before it is shown to be received; -1 for none.</summary>
    public int WaitRefreshEventId { get; } = waitRefreshEventId;

    /// <summary>In the layer that shows it; its view keeps it up to date.</summary>
    public Vector3 LocalPosition { get; set; } = localPosition;

    /// <summary>Its goods were won on another island, and the player has not seen them arrive.</summary>
    public bool IsOtherSceneFlag { get; private set; } = isOtherScene;

    public void SetBubbleType(BubbleType type) => Type = type;

    public void SetOtherSceneFlag(bool isOtherScene) => IsOtherSceneFlag = isOtherScene;

    public void SetGoodsDrop(IEnumerable<int> goodsIds) => GoodsDrop = new(goodsIds);
}
