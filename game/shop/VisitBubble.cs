using System.Numerics;

namespace Hotfix.Game.Modules;

/// <summary>The one bubble in which the goods of a visit to a window gather, and which goes to the board when the window closes.</summary>
public sealed class VisitBubble
{
    private readonly List<int> _goodsIds = [];

    /// <summary>0 while there is none.</summary>
    public ulong Id { get; private set; }
    public IReadOnlyList<int> GoodsIds => _goodsIds;

    private static BubbleModule Bubbles => HotfixApp.GetModule<BubbleModule>();

    /// <param name="position">In the world; counts for the first goods.</param>
    /// <param name="waitEvent">The bubble shows what it has received at this event.</param>
    public void Add(IEnumerable<int> goodsIds, Vector3 position, EventIdDef waitEvent)
    {
        _goodsIds.AddRange(goodsIds);
        if (Id == 0)
            Id = Bubbles.CreateBubbleToUI([.. _goodsIds], position, (int)waitEvent);
        else
            Bubbles.ResetBubbleData(Id, [.. _goodsIds]);
    }

    public void MoveToScene()
    {
        if (Bubbles.GetBubbleData(Id) != null)
            Bubbles.MoveBubbleToScene(Id);
    }

    /// <summary>The next goods get a new bubble.</summary>
    public void Forget()
    {
        Id = 0;
        _goodsIds.Clear();
    }
}
