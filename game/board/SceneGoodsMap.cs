namespace Hotfix.Game.Modules;

/// <summary>Which item lies on which cell of one island. An item holds every cell of its square.</summary>
public sealed class SceneGoodsMap
{
    private readonly Dictionary<Cell, ulong> _map = [];

    /// <summary>The cells of a square, whose place is its leftmost one.</summary>
    public static IEnumerable<Cell> Traverse(Cell location, int size)
    {
        for (int i = 0; i < size; i++)
        for (int j = 0; j < size; j++)
            yield return new(location.X + i, location.Y + j);
    }

    /// <summary>All cells or none: false when one of them is taken.</summary>
    public bool Add(Cell location, ulong entityId, int size)
    {
        if (Contains(location, size))
            return false;
        Set(location, entityId, size);
        return true;
    }

    /// <summary>Whatever was there.</summary>
    public void Set(Cell location, ulong entityId, int size)
    {
        foreach (var cell in Traverse(location, size))
            _map[cell] = entityId;
    }

    /// <summary>Whatever was there.</summary>
    public void Remove(Cell location, int size)
    {
        foreach (var cell in Traverse(location, size))
            _map.Remove(cell);
    }

    public bool Contains(Cell location, int size) => Traverse(location, size).Any(_map.ContainsKey);

    public bool TryGetValue(Cell cell, out ulong entityId) => _map.TryGetValue(cell, out entityId);

    public void Clear() => _map.Clear();

    /// <summary>Each item once; a list of its own, so that items may come and go while it is walked.</summary>
    public List<ulong> GetAllGoods() => [.. _map.Values.Distinct()];
}
