namespace Hotfix.Game.Scenes.Board;

/// <summary>Views to remove. In a merge the location is the cell on which it happens.</summary>
public sealed class GoodsViewRemoveContext(Cell targetLocation, IEnumerable<ulong> entityIds)
{
    public Cell TargetLocation { get; } = targetLocation;
    public List<ulong> EntityIds { get; } = [.. entityIds];
}
