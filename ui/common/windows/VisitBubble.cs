using System.Numerics;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Common.Windows;

/// <summary>The one bubble in which the goods of a visit to a window gather, and which goes to the board when the window closes.</summary>
public sealed class VisitBubble
{
    /// <summary>The bubble's id; 0 while there is none.</summary>
    public ulong Id { get; set; }

    /// <summary>A copy of what the bubble holds.</summary>
    public List<int> GoodsIds => Bubbles.GetBubbleData(Id)?.GoodsDrop.GetGoodsDropIds() ?? [];

    private static BubbleModule Bubbles => HotfixApp.GetModule<BubbleModule>();

    /// <param name="goodsIds">What is added to the bubble.</param>
    /// <param name="position">The world position of the bubble; used only when the first goods create it.</param>
    /// <param name="waitEvent">The event at which the bubble shows the new goods.</param>
    public void Add(IEnumerable<int> goodsIds, Vector3 position, EventIdDef waitEvent)
    {
        if (Bubbles.GetBubbleData(Id) == null)
            Id = Bubbles.CreateBubbleToUI([.. goodsIds], position, (int)waitEvent);
        else
            Bubbles.ResetBubbleData(Id, [.. GoodsIds, .. goodsIds]);
    }

    /// <summary>Leaves the bubble on the board; the next goods get a new one.</summary>
    public void Release()
    {
        if (Bubbles.GetBubbleData(Id) != null)
            Bubbles.MoveBubbleToScene(Id);
        Id = 0;
    }
}
