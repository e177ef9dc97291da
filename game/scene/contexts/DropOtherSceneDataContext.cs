namespace Hotfix.Game.Scenes.Board;

/// <summary>Goods leave a cell for another island.</summary>
public sealed class DropOtherSceneDataContext(IEnumerable<int> goodsIds, Cell startPosition)
{
    public List<int> GoodsIds { get; } = [.. goodsIds];
    public Cell StartPosition { get; } = startPosition;
}
