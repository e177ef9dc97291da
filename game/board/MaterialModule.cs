using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>What the player has collected for the kitchen of the main island. It cannot be bought yet.</summary>
public sealed class MaterialModule : ModuleBase, ISavesState
{
    private const int MaxCount = 99999;

    private readonly SortedDictionary<int, int> _materials = [];

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnLoadScene(IEvent e)
    {
        if (
            !e.TryGetContext<LoadSceneContext>(out var loaded)
            || loaded is not { FirstLoad: true, Data: { SceneId: SceneDef.MainSceneId } island }
        )
            return;
        foreach (var (goodsId, count) in island.Materials)
            _materials[goodsId] = count;
    }

    /// <summary>The old ids name what has become of them in the end.</summary>
    [Event(EventIdDef.GoodsCropChange)]
    public void OnCropChange(IEvent e)
    {
        if (!e.TryGetContext<IReadOnlyDictionary<int, int>>(out var successors))
            return;
        foreach (int goodsId in _materials.Keys.Where(successors.ContainsKey).ToList())
        {
            _materials.Remove(goodsId, out int count);
            _materials[successors[goodsId]] = GetCount(successors[goodsId]) + count;
        }
    }

    public void Save(SetData state)
    {
        if (state.Scene.SceneId != SceneDef.MainSceneId)
            return;
        state.Scene.Materials.Clear();
        state.Scene.Materials.Add(_materials);
    }

    /// <summary>False for goods that are no material.</summary>
    public bool AddMaterial(int materialId, int materialCount)
    {
        if (materialCount <= 0 || GoodsUtils.GetGoodsType(materialId) != GoodsTypeDef.Material)
            return false;
        _materials[materialId] = (int)Math.Min((long)GetCount(materialId) + materialCount, MaxCount);
        GameEvents.Dispatch(EventIdDef.OrderMaterialRefresh);
        return true;
    }

    public int GetCount(int materialId) => _materials.GetValueOrDefault(materialId);

    public IReadOnlyDictionary<int, int> GetAllMaterials() => _materials;
}
