namespace Hotfix.Game.Modules;

/// <summary>The entity id on each cell of one island. An item occupies every cell of its square.</summary>
public sealed class SceneGoodsMap
{
    private readonly Dictionary<Cell, ulong> _map = [];

    /// <summary>The cells of a square whose leftmost cell is the location.</summary>
    public static IEnumerable<Cell> Traverse(Cell location, int size)
    {
        for (int i = 0; i < size; i++)
        for (int j = 0; j < size; j++)
            yield return new(location.X + i, location.Y + j);
    }

    /// <summary>Adds nothing and returns false when a cell is taken.</summary>
    public bool Add(Cell location, ulong entityId, int size)
    {
        if (Contains(location, size))
            return false;
        Set(location, entityId, size);
        return true;
    }

    /// <summary>Overwrites the cells, whichever item held them.</summary>
    public void Set(Cell location, ulong entityId, int size)
    {
        foreach (var cell in Traverse(location, size))
            _map[cell] = entityId;
    }

    /// <summary>Frees the cells, whichever item held them.</summary>
    public void Remove(Cell location, int size)
    {
        foreach (var cell in Traverse(location, size))
            _map.Remove(cell);
    }

    public bool Contains(Cell location, int size) => Traverse(location, size).Any(_map.ContainsKey);

    public bool TryGetValue(Cell cell, out ulong entityId) => _map.TryGetValue(cell, out entityId);

    public void Clear() => _map.Clear();

    /// <summary>The distinct entity ids, as a copy, so that the caller may change the map while it iterates.</summary>
    public List<ulong> GetAllGoods() => [.. _map.Values.Distinct()];
}
