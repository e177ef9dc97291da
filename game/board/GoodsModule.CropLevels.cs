using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Game.Modules;

/// <summary>With the level of the main island new crops come, and some take the places of older ones wherever those are.</summary>
public sealed partial class GoodsModule
{
    private readonly List<int> _cropIds = [];

    /// <summary>Crops that are no longer there, and what has come of each in the end.</summary>
    private readonly Dictionary<int, int> _idConvertDic = [];

    /// <summary>The crops of the levels up to this one are there.</summary>
    private int _cropLevel;

    /// <summary>The crops that are there now, in the order in which they came.</summary>
    public IReadOnlyList<int> GetCropIds() => _cropIds;

    /// <summary>Whether a crop has been replaced, and by what.</summary>
    public bool NeedChangeIdByCrop(int cropId, out int successor)
    {
        successor = 0;
        return !_cropIds.Contains(cropId) && _idConvertDic.TryGetValue(cropId, out successor);
    }

    /// <summary>The same for a list; true when there is something new in it.</summary>
    public bool NeedChangeCrops(IReadOnlyList<int> cropIds, out List<int> converted)
    {
        converted = [.. cropIds.Select(GetSuccessor)];
        return !converted.SequenceEqual(cropIds);
    }

    [Event(EventIdDef.AfterEnterScene)]
    public void OnEnterGameAfterByCrop(IEvent e)
    {
        if (e.TryGetContext<int>(out var sceneId) && sceneId == SceneDef.MainSceneId)
            ConvertSceneCrops();
    }

    /// <summary>Changes replaced crops, their produce and their trees on the board, in what items hold and in bubbles.</summary>
    public void ConvertSceneCrops()
    {
        ChangePendingGoods(GetSuccessor);
        var replaced = FilterGoods(entity =>
            entity.GoodsType is GoodsTypeDef.FruitTrees or GoodsTypeDef.Material or GoodsTypeDef.ResourcesTree
            && NeedChangeIdByCrop(entity.GoodsId, out _)
        );
        var made = PutInPlace(replaced, GetSuccessor);
        foreach (var (old, crop) in replaced.Zip(made))
            if (IsLoneCrop(old) && IsLoneCrop(crop))
                crop.SetIntProperty(GoodsPropertyType.HarvestTimes, old.GetIntProperty(GoodsPropertyType.HarvestTimes));
        replaced.ForEach(Entities.DestroyEntity);
        _playerActionReportModule.AddActionRecord(new PARTreeReplace { InputGoodsCopies = replaced, OutputGoodsCopies = made });
        ShowChange(replaced, made);
        GameEvents.Dispatch(EventIdDef.GoodsCropChange, _idConvertDic);
    }

    /// <summary>Reads the crops of the main island: those of its level are there, the others wait for theirs.</summary>
    private void OnLoadSceneByCrop(int sceneId, int sceneLevel)
    {
        if (sceneId != SceneDef.MainSceneId)
            return;
        _cropIds.Clear();
        _idConvertDic.Clear();
        _cropLevel = -1;
        AddCropsUpTo(sceneLevel);
    }

    /// <summary>At once and in the order of their levels, also when a gain passes several.</summary>
    [Event(EventIdDef.SceneLevelChange)]
    public void OnCropLevelTrigger(IEvent e)
    {
        if (!e.TryGetContext<(int SceneId, int Level, int OldLevel)>(out var change) || change.SceneId != SceneDef.MainSceneId)
            return;
        int replaced = _idConvertDic.Count;
        AddCropsUpTo(change.Level);
        if (_idConvertDic.Count > replaced && _sceneModule.CurrentSceneId == SceneDef.MainSceneId)
            ConvertSceneCrops();
    }

    private void AddCropsUpTo(int level)
    {
        var rows = new List<ResourcesConf_Crops_Record>();
        GameTables.Reader.TraverseAllRecord<ResourcesConf_Crops_Record>(rows.Add);
        foreach (var row in rows.Where(row => _cropLevel < row.Level && row.Level <= level).OrderBy(row => row.Level))
            AddCrop(row);
        _cropLevel = Math.Max(_cropLevel, level);
    }

    private void AddCrop(ResourcesConf_Crops_Record row)
    {
        _cropIds.Add(row.CropsId);
        if (row.ChangeId <= 0)
            return;
        _cropIds.Remove(row.ChangeId);
        _idConvertDic.TryAdd(row.ChangeId, GetSuccessor(row.CropsId));
        // What had become this crop goes on to the new one.
        foreach (int older in _idConvertDic.Keys.Where(older => _idConvertDic[older] == row.ChangeId).ToList())
            _idConvertDic[older] = _idConvertDic[row.ChangeId];
    }

    private int GetSuccessor(int goodsId) => _idConvertDic.GetValueOrDefault(goodsId, goodsId);

    private static bool IsLoneCrop(GoodsEntity entity) =>
        entity.GoodsType == GoodsTypeDef.FruitTrees && !entity.GetBooleanProperty(GoodsPropertyType.IsCompose);
}
