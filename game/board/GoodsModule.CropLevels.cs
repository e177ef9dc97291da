using System.Diagnostics.CodeAnalysis;
using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Game.Modules;

/// <summary>Unlocks crops by the level of the main island, and converts the older crops that they replace.</summary>
public sealed partial class GoodsModule
{
    private readonly List<int> _cropIds = [];

    /// <summary>Maps each replaced crop to its latest successor.</summary>
    private readonly Dictionary<int, int> _idConvertDic = [];

    /// <summary>The level up to which the crop rows have been applied.</summary>
    private int _cropLevel;

    /// <summary>The goods ids of the available crops, in the order in which they were unlocked.</summary>
    public IReadOnlyList<int> GetCropIds() => _cropIds;

    /// <summary>Whether a crop has been replaced, and by what.</summary>
    public bool NeedChangeIdByCrop(int cropId, out int successor)
    {
        successor = 0;
        return !_cropIds.Contains(cropId) && _idConvertDic.TryGetValue(cropId, out successor);
    }

    /// <summary>Copies a list of goods ids with replaced crops converted. True when any id has changed.</summary>
    public bool NeedChangeCrops(IReadOnlyList<int> cropIds, out List<int> converted)
    {
        converted = [.. cropIds.Select(GetSuccessor)];
        return !converted.SequenceEqual(cropIds);
    }

    /// <summary>Copies a drop with replaced crops converted. False when it holds none.</summary>
    public bool ChangeDropGoodsByCrop(GoodsDrop? drop, [NotNullWhen(true)] out List<GoodsDropItem>? items) =>
        ConvertDrop(drop, GetSuccessor, out items);

    public void ChangeBubbleDropGoodsByCrop()
    {
        foreach (var bubble in _bubbleModule.GetAllBubbleData())
            if (ChangeDropGoodsByCrop(bubble.GoodsDrop, out var items))
                bubble.SetGoodsDrop(items);
    }

    /// <summary>Converts replaced crops in the list itself.</summary>
    public void ConvertGoodsDropItemsByCrop(IList<GoodsDropItem> items)
    {
        for (int i = 0; i < items.Count; i++)
            items[i] = new(GetSuccessor(items[i].GoodsId));
    }

    [Event(EventIdDef.AfterEnterScene)]
    public void OnEnterGameAfterByCrop(IEvent e)
    {
        if (e.TryGetContext(out int sceneId) && sceneId == SceneDef.MainSceneId)
            ConvertSceneCrops();
    }

    /// <summary>Converts replaced crops, their produce and their trees on the board, in pending drops and in bubbles.</summary>
    public void ConvertSceneCrops()
    {
        foreach (var entity in FilterGoods(entity => entity.HasDrops()))
            if (ChangeDropGoodsByCrop(entity.DropItems, out var items))
                entity.SetGoodsDrop(items);
        var replaced = FilterGoods(entity =>
            entity.GoodsType is GoodsTypeDef.FruitTrees or GoodsTypeDef.Material or GoodsTypeDef.ResourcesTree
            && NeedChangeIdByCrop(entity.GoodsId, out _)
        );
        var made = PutInPlace(replaced, GetSuccessor);
        foreach (var (old, crop) in replaced.Zip(made))
            if (IsLoneCrop(old) && IsLoneCrop(crop))
                crop.SetIntProperty(GoodsPropertyType.HarvestTimes, old.GetIntProperty(GoodsPropertyType.HarvestTimes));
        replaced.ForEach(Entities.DestroyEntity);
        _playerActionReportModule.AddActionRecord(
            new PARTreeReplace { InputGoodsCopies = GoodsEntity.CopyAll(replaced), OutputGoodsCopies = GoodsEntity.CopyAll(made) }
        );
        ShowChange(replaced, made);
        ChangeBubbleDropGoodsByCrop();
        GameEvents.Dispatch(EventIdDef.GoodsCropChange, _idConvertDic);
    }

    /// <summary>Rebuilds the crop tables for the level that the main island was loaded with.</summary>
    private void OnLoadSceneByCrop(int sceneId, int sceneLevel)
    {
        if (sceneId != SceneDef.MainSceneId)
            return;
        _cropIds.Clear();
        _idConvertDic.Clear();
        _cropLevel = -1;
        AddCropsUpTo(sceneLevel);
    }

    /// <summary>Applies the crop rows of all levels reached, in ascending order, because one gain may pass several levels.</summary>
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
        // Crops that were converted to the replaced one now lead to its successor.
        foreach (int older in _idConvertDic.Keys.Where(older => _idConvertDic[older] == row.ChangeId).ToList())
            _idConvertDic[older] = _idConvertDic[row.ChangeId];
    }

    private int GetSuccessor(int goodsId) => _idConvertDic.GetValueOrDefault(goodsId, goodsId);

    private static bool IsLoneCrop(GoodsEntity entity) =>
        entity.GoodsType == GoodsTypeDef.FruitTrees && !entity.GetBooleanProperty(GoodsPropertyType.IsCompose);
}
