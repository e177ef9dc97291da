namespace Hotfix.Game.Scenes.Board;

/// <summary>Goods fly from one cell to their places, each id to the target at its index. The delay is in milliseconds.</summary>
public sealed class DropGoodsContext(int delay, Cell startLocation, IEnumerable<int> goodsIds, IEnumerable<Cell> targets)
{
    public int Delay { get; } = delay;
    public Cell StartLocation { get; } = startLocation;
    public List<int> GoodsIds { get; } = [.. goodsIds];
    public List<Cell> Targets { get; } = [.. targets];
}
