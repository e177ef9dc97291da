namespace Hotfix.Game.Scenes.Board;

/// <summary>The items that would merge if the dragged one were dropped now.</summary>
public sealed class GoodsViewMergePreviewContext(Cell targetLocation, IEnumerable<ulong> entityIds)
{
    public Cell TargetLocation { get; } = targetLocation;
    public List<ulong> EntityIds { get; } = [.. entityIds];
}
