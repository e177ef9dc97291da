using Hotfix.Game.Modules;
using XlsxConvert.Auto.ResourcesConf;
using XlsxConvert.Auto.RewardConf;

namespace Hotfix.Common.Utils;

/// <summary>Decides which rewards the spirits of the current island may carry, and draws them.</summary>
public static class SpiritUtils
{
    /// <summary>How many goods a video spirit offers to choose from.</summary>
    public const int AdChoices = 3;

    private static SceneModule Island => HotfixApp.GetModule<SceneModule>();

    public static ResourcesConf_Elfin_Record? GetElfinRecord(SpiritType type) =>
        GameTables.Reader.TryGetRecord<ResourcesConf_Elfin_Record>("SceneId", Island.CurrentSceneId, "Type", (int)type, out var row)
            ? row
            : null;

    public static ResourcesConf_EIFislands_Record? GetElfIslandRecord(int level) =>
        GameTables.Reader.TryGetRecord<ResourcesConf_EIFislands_Record>("Grade", level, out var row) ? row : null;

    public static ResourcesConf_Elf_Record? GetSpiritBatchRecord(int batch) =>
        GameTables.Reader.TryGetRecord<ResourcesConf_Elf_Record>("RefreshTimes", batch, out var row) ? row : null;

    /// <summary>The most batches that can appear in a day.</summary>
    public static int GetMaxSpiritBatch() =>
        FunctionUtils.GetIntValue(
            Island.CurrentSceneId == SceneDef.MainSceneId ? FunctionIdDef.SpiritBatTotalTimes : FunctionIdDef.MysterySpiritBatchLimit
        );

    /// <summary>
    /// The candidate rewards of a spirit. On Murmur Isle the candidates are themselves drawn at random and may include a chest.
    /// </summary>
    public static List<SpiritGoodsContext> GetSpiritRewardItems(SpiritType type)
    {
        if (Island.CurrentSceneId == SceneDef.MysterySceneId)
        {
            int level = Island.CurrentLevel;
            return IsDropBoxRewardItem(level)
                ?
                [
                    .. GetMysterySpiritRewardItems(AdChoices - 1, level),
                    new(FunctionUtils.GetIntValue(FunctionIdDef.MysterySpiritDropBoxId), 1),
                ]
                : GetMysterySpiritRewardItems(AdChoices, level);
        }
        if (GetElfinRecord(type) is not { } row)
            return [];
        var rewards = row.Reward > 0 ? GetMightDropItemsByDropId(row.Reward) : [];
        if (row.BoxReward > 0 && GetSpiritBoxReward() is { } box)
            rewards.Add(box);
        if (row.CropsReward > 0)
            rewards.AddRange(GetSpiritCropsReward(type));
        return rewards;
    }

    public static bool IsDropBoxRewardItem(int level) =>
        level >= FunctionUtils.GetIntValue(FunctionIdDef.MysterySpiritDropBoxLevel)
        && RandomUtils.RangeContainsBoundary(0, 100) < FunctionUtils.GetIntValue(FunctionIdDef.MysterySpiritDropBoxRange);

    /// <summary>Different goods, drawn by weight from all that Murmur Isle has unlocked up to a level.</summary>
    public static List<SpiritGoodsContext> GetMysterySpiritRewardItems(int count, int level)
    {
        var candidates = new OrderedDictionary<int, int>();
        for (int grade = 1; grade <= level; grade++)
            foreach (string item in GetElfIslandRecord(grade)?.Unlock.Split('|') ?? [])
                if (item.Split('_').Select(part => TableNumber.Whole(part)).ToList() is [{ } goodsId, { } weight])
                    candidates.TryAdd(goodsId, weight);
        if (count >= candidates.Count)
            return [.. candidates.Keys.Select(goodsId => new SpiritGoodsContext(goodsId, 1))];

        // Removing each drawn candidate gives the same odds as redrawing duplicates, and always terminates.
        var rewards = new List<SpiritGoodsContext>();
        while (rewards.Count < count && candidates.Values.Sum() is > 0 and var sum)
        {
            int index = RandomRewardIndex(sum, [.. candidates.Values]);
            rewards.Add(new(candidates.GetAt(index).Key, 1));
            candidates.RemoveAt(index);
        }
        return rewards;
    }

    /// <summary>Everything that a drop may give, whatever its chance.</summary>
    public static List<SpiritGoodsContext> GetMightDropItemsByDropId(int dropId)
    {
        var rewards = new List<SpiritGoodsContext>();
        GameTables.Reader.TraverseRecords<RewardConf_Reward_Record>("Reward", dropId, row => rewards.Add(new(row.Item, row.Itemamount)));
        return rewards;
    }

    /// <summary>The chest of the newest open area.</summary>
    public static SpiritGoodsContext? GetSpiritBoxReward() =>
        HotfixApp.GetModule<AreaModule>().GetActiveNewArea() is { } area
        && GameTables.Reader.TryGetRecord<ResourcesConf_ElfBox_Record>("Area", area.Id, out var row)
            ? new(row.BoxId, 1)
            : null;

    public static List<SpiritGoodsContext> GetSpiritCropsReward(SpiritType type) =>
        [
            .. HotfixApp
                .GetModule<GoodsModule>()
                .GetCropIds()
                .Where(goodsId => GoodsUtils.GetGoodsConfig(goodsId) is { ElfDrop: 1 })
                .Select(goodsId => new SpiritGoodsContext(goodsId, type == SpiritType.Ad ? 2 : 1)),
        ];

    public static int RandomRewardIndex(int weightSum, IReadOnlyList<int> weights)
    {
        for (int i = 0; i < weights.Count - 1; weightSum -= weights[i++])
            if (RandomUtils.Range(0, Math.Max(0, weightSum)) < weights[i])
                return i;
        return weights.Count - 1;
    }

    /// <summary>What a visitor from Murmur Isle brings; it only visits the main island.</summary>
    public static List<SpiritGoodsContext>? GetViceIslandSpiritRewardItems(SpiritType type) =>
        GetElfinRecord(type) is not { } row ? null
        : Island.CurrentSceneId == SceneDef.MainSceneId ? [new(row.Airplane, 1)]
        : [];

    public static List<SpiritGoodsContext> RandomSpiritRewardItem(SpiritType type, int count) =>
        count <= 0 ? [] : [.. RandomDiffRewardItem(GetSpiritRewardItems(type), count).Values];

    /// <summary>Rewards of different goods by goods id, in the order drawn; fewer than asked for when the candidates repeat goods.</summary>
    public static OrderedDictionary<int, SpiritGoodsContext> RandomDiffRewardItem(IReadOnlyList<SpiritGoodsContext> candidates, int count)
    {
        var drawn = new OrderedDictionary<int, SpiritGoodsContext>();
        if (candidates.Count == 0 || !HasEnough(candidates.Count, count))
            return drawn;
        var left = candidates.ToList();
        while (drawn.Count < count && left.Count > 0)
        {
            var reward = left[RandomUtils.Range(0, left.Count)];
            drawn.Add(reward.GoodsId, reward);
            left.RemoveAll(other => other.GoodsId == reward.GoodsId);
        }
        return drawn;
    }

    public static List<SpiritGoodsContext>? RandomViceIslandSpiritRewardItem(SpiritType type, int count)
    {
        var candidates = GetViceIslandSpiritRewardItems(type) ?? [];
        if (count <= 0 || !HasEnough(candidates.Count, count))
            return null;
        return candidates.Count == count ? candidates : [.. RandomDiffRewardItem(candidates, count).Values];
    }

    /// <summary>One gift of the crop festival, or none.</summary>
    public static List<SpiritGoodsContext> RandomActivityRewardItem()
    {
        List<int> goodsIds = [.. TableNumber.WholeList(FunctionUtils.GetStringValue(FunctionIdDef.CropActivityReward), '|').Distinct()];
        return goodsIds.Count == 0 ? [] : [new(goodsIds[RandomUtils.Range(0, goodsIds.Count)], 1)];
    }

    private static bool HasEnough(int candidates, int count)
    {
        if (candidates < count)
            Logger.Error(LogTagDef.Config, "小精灵奖励总个数小于需要的个数 请检查,总奖励：{0},需要奖励：{1}", candidates, count);
        return candidates >= count;
    }
}
