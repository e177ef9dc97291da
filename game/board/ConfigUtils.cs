using XlsxConvert.Auto.ResourcesConf;

namespace Hotfix.Common.Utils;

/// <summary>Looks up the rounds of felling a tree and their drops.</summary>
public static class ConfigUtils
{
    public static ResourcesConf_ResourceTree_Record? GetResourceTreeRecord(int goodsId, int stage)
    {
        if (!GameTables.Reader.TryGetRecord<ResourcesConf_ResourceTree_Record>("ResourcesId", goodsId, "Stage", stage, out var row))
            Logger.Warning(LogTagDef.View, "ResourcesConf_ResourceTree_Record is empty,ResourcesId:{0} Stage:{1}", goodsId, stage);
        return row;
    }

    public static List<int> GetCurrentFellingDropIds(int goodsId, int stage)
    {
        if (GetResourceTreeRecord(goodsId, stage) is not { } tree)
            return [];
        return
        [
            .. tree.Reward > 0 ? [tree.Reward] : Array.Empty<int>(),
            .. tree.MoneyReward > 0 ? [tree.MoneyReward] : Array.Empty<int>(),
            .. tree.HeroReward > 0 ? DropUtils.GetCharacterDropIdBySource(DropSourceType.ResourcesTree, tree.HeroReward) : [],
            .. tree.CropsReward > 0 ? DropUtils.GetCropDropBySourcesType(DropSourceType.ResourcesTree, tree.CropsReward) : [],
            .. tree.AreaReward > 0 ? DropUtils.GetAreaDropIdBySource(DropSourceType.ResourcesTree, tree.AreaReward) : [],
        ];
    }
}
