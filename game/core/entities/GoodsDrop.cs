namespace Hotfix.Game.Entities;

/// <summary>The pending drops of an item, in the order in which they drop.</summary>
public sealed class GoodsDrop(IEnumerable<GoodsDropItem> items)
{
    private readonly List<GoodsDropItem> _items = [.. items];
    private bool _red;

    public GoodsDrop(IEnumerable<int> goodsIds)
        : this(goodsIds.Select(id => new GoodsDropItem(id))) { }

    public List<int> GetGoodsDropIds() => _items.ConvertAll(item => item.GoodsId);

    public bool IsEmpty() => _items.Count == 0;

    public int GetDropCount() => _items.Count;

    public GoodsDropItem? GetFirstDropItem() => _items.FirstOrDefault();

    public GoodsDropItem GetDropItemByIndex(int index) => _items[index];

    /// <summary>Whether items were ever left over after a drop.</summary>
    public bool GetRed() => _red;

    public void Drop(int count)
    {
        _items.RemoveRange(0, Math.Min(count, _items.Count));
        _red |= _items.Count > 0;
    }

    public void RemoveAll(int goodsId) => _items.RemoveAll(item => item.GoodsId == goodsId);
}
