namespace Hotfix.Game.Scenes.Board;

/// <summary>Goods that fly from a cell to the travel button, because they belong to another island.</summary>
public sealed class DropOtherSceneDataContext(IEnumerable<int> goodsIds, Cell startPosition)
{
    public List<int> GoodsIds { get; } = [.. goodsIds];
    public Cell StartPosition { get; } = startPosition;
}
