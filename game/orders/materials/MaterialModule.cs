using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>The pantry: what the player has collected for the kitchen. There is one, and it is saved with the main island.</summary>
public sealed class MaterialModule : ModuleBase, ISavesState
{
    public const int MaxCount = 99999;

    private readonly SortedDictionary<int, MaterialObj> _materials = [];

    [Event(EventIdDef.LoadScenePriority40)]
    public void OnLoadScene(IEvent e)
    {
        if (e.TryGetContext<LoadSceneContext>(out var loaded) && loaded is { FirstLoad: true, Data.SceneId: SceneDef.MainSceneId })
            LoadMaterial(loaded.Data.Materials);
    }

    public void LoadMaterial(IReadOnlyDictionary<int, int> materials)
    {
        foreach (var (goodsId, count) in materials)
            AddMaterial(goodsId, count);
    }

    public void Save(SetData state) => state.Scene.Materials.Add(GetAllMaterialsBySceneId(state.Scene.SceneId));

    [Event(EventIdDef.MaterialAdd)]
    public void AddMaterialEvent(IEvent e)
    {
        if (e.TryGetContext<MaterialObj>(out var material))
            AddMaterial(material.Id, material.Count);
    }

    [Event(EventIdDef.MaterialSub)]
    public void SubtractionMaterialEvent(IEvent e)
    {
        if (e.TryGetContext<MaterialObj>(out var material))
            SubtractionMaterial(material.Id, material.Count);
    }

    /// <summary>Moves the stock of each replaced crop to its last successor, so that a chain of replacements loses nothing.</summary>
    [Event(EventIdDef.GoodsCropChange)]
    public void OnCropChange(IEvent e)
    {
        if (!e.TryGetContext<IReadOnlyDictionary<int, int>>(out var successors))
            return;
        var replaced = _materials.Values.Where(material => successors.ContainsKey(material.Id)).ToList();
        replaced.ForEach(material => _materials.Remove(material.Id));
        foreach (var material in replaced)
        {
            int goodsId = material.Id;
            var visited = new HashSet<int>();
            while (visited.Add(goodsId) && successors.TryGetValue(goodsId, out int next))
                goodsId = next;
            GetOrAdd(goodsId).Count += material.Count;
        }
    }

    /// <summary>False for goods that are no material. What exceeds <see cref="MaxCount"/> is lost.</summary>
    public bool AddMaterial(int materialId, int materialCount)
    {
        if (materialCount <= 0 || materialId <= 0 || GoodsUtils.GetGoodsType(materialId) != GoodsTypeDef.Material)
            return false;
        var material = GetOrAdd(materialId);
        material.Count = Math.Min(MathUtils.Plus(material.Count, materialCount), MaxCount);
        GameEvents.Dispatch(EventIdDef.OrderMaterialRefresh);
        return true;
    }

    public bool AddMaterials(IEnumerable<OrderMaterial> materials)
    {
        foreach (var material in materials)
            AddMaterial(material.GoodsId, material.GoodsNumber);
        return true;
    }

    /// <summary>Does nothing when the pantry holds less than the count.</summary>
    public void SubtractionMaterial(int materialId, int materialCount)
    {
        if (GetMaterialById(materialId) is not { } material || material.Count < materialCount)
            return;
        material.Count -= materialCount;
        if (material.Count == 0)
            _materials.Remove(materialId);
        GameEvents.Dispatch(EventIdDef.OrderMaterialRefresh);
    }

    public void RemoveAllMaterial() => _materials.Clear();

    public MaterialObj? GetMaterialById(int materialId) => _materials.GetValueOrDefault(materialId);

    /// <summary>How many kinds of material there are.</summary>
    public int GetCount() => _materials.Count;

    public int GetCount(int materialId) => GetMaterialById(materialId)?.Count ?? 0;

    /// <summary>The ids of all materials held, ascending.</summary>
    public int[] RefreshList() => [.. _materials.Keys];

    public Dictionary<int, int> GetAllMaterials() => _materials.Values.ToDictionary(material => material.Id, material => material.Count);

    public Dictionary<int, int> GetAllMaterialsBySceneId(int sceneId) => sceneId == SceneDef.MainSceneId ? GetAllMaterials() : [];

    public int CalcTotalDiamond(IEnumerable<OrderMaterial> materials) =>
        FunctionUtils.GetIntValue(FunctionIdDef.SingleMaterialPrice) * materials.Sum(material => material.GoodsNumber);

    /// <summary>False, and nothing changes, when the player cannot pay.</summary>
    public bool BuyMaterial(IReadOnlyList<OrderMaterial> materials) =>
        TimePrice.OfDiamonds(CalcTotalDiamond(materials)).TryPay() && AddMaterials(materials);

    private MaterialObj GetOrAdd(int materialId) => GetMaterialById(materialId) ?? (_materials[materialId] = new(materialId, 0));
}
