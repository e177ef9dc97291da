namespace Hotfix.Game.Modules;

/// <summary>Which item lies on which cell. What names no island means the present one.</summary>
public sealed class GoodsMap
{
    private readonly Dictionary<int, SceneGoodsMap> _sceneGoodsMaps = [];
    private readonly SceneModule _sceneModule = HotfixApp.GetModule<SceneModule>();

    /// <summary>Null before the first item.</summary>
    public SceneGoodsMap? TryGetSceneGoodsMap() => TryGetSceneGoodsMap(_sceneModule.CurrentSceneId);

    public SceneGoodsMap? TryGetSceneGoodsMap(int sceneId) => _sceneGoodsMaps.GetValueOrDefault(sceneId);

    /// <summary>All cells or none: false when one of them is taken. Items are loaded before their island is the present one.</summary>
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
