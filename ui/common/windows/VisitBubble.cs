using System.Numerics;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Common.Windows;

/// <summary>The one bubble in which the goods of a visit to a window gather, and which goes to the board when the window closes.</summary>
public sealed class VisitBubble
{
    private readonly List<int> _goodsIds = [];

    /// <summary>The bubble's id; 0 before the first goods are added.</summary>
    public ulong Id { get; private set; }
    public IReadOnlyList<int> GoodsIds => _goodsIds;

    private static BubbleModule Bubbles => HotfixApp.GetModule<BubbleModule>();

    /// <param name="position">The world position of the bubble; used only when the first goods create it.</param>
    /// <param name="waitEvent">The event at which the bubble shows the new goods.</param>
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
    public void Reset()
    {
        Id = 0;
        _goodsIds.Clear();
    }
}
