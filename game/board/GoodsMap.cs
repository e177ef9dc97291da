namespace Hotfix.Game.Modules;

/// <summary>The entity id on each cell, for every island. Methods without a scene id work on the current island.</summary>
public sealed class GoodsMap
{
    private readonly Dictionary<int, SceneGoodsMap> _sceneGoodsMaps = [];
    private readonly SceneModule _sceneModule = HotfixApp.GetModule<SceneModule>();

    /// <summary>The current island's map, or null before its first item is added.</summary>
    public SceneGoodsMap? TryGetSceneGoodsMap() => TryGetSceneGoodsMap(_sceneModule.CurrentSceneId);

    public SceneGoodsMap? TryGetSceneGoodsMap(int sceneId) => _sceneGoodsMaps.GetValueOrDefault(sceneId);

    /// <summary>
    /// Adds nothing and returns false when a cell is taken. It takes a scene id because an island loads before it becomes current.
    /// </summary>
    public bool Add(int sceneId, Cell location, ulong entityId, int size)
    {
        if (!_sceneGoodsMaps.TryGetValue(sceneId, out var map))
            _sceneGoodsMaps[sceneId] = map = new();
        return map.Add(location, entityId, size);
    }

    public void Set(Cell location, ulong entityId, int size) => TryGetSceneGoodsMap()?.Set(location, entityId, size);

    public void Remove(Cell location, int size) => TryGetSceneGoodsMap()?.Remove(location, size);

    public bool Contains(Cell location, int size) => Contains(_sceneModule.CurrentSceneId, location, size);

    public bool Contains(int sceneId, Cell location, int size) => TryGetSceneGoodsMap(sceneId)?.Contains(location, size) ?? false;

    public bool TryGetValue(Cell cell, out ulong entityId)
    {
        entityId = 0;
        return TryGetSceneGoodsMap()?.TryGetValue(cell, out entityId) ?? false;
    }

    public List<ulong> GetAllGoods() => TryGetSceneGoodsMap()?.GetAllGoods() ?? [];

    public void Clear() => _sceneGoodsMaps.Clear();

    public void RemoveSceneMap(int sceneId) => _sceneGoodsMaps.Remove(sceneId);
}
