using XlsxConvert.Auto.LevelConf;

namespace Hotfix.Common.Utils;

/// <summary>The levels of each island. A level that the table lacks is logged and counts as an empty one.</summary>
public static class LevelUtils
{
    public static LevelConf_Level_Record? GetLevelConfig(int sceneId, int level) =>
        GameTables.Reader.GetRecord<LevelConf_Level_Record>("Id", sceneId, "Level", level);

    /// <summary>Experience that leads to the next level.</summary>
    public static int GetExpMax(int sceneId, int level) => GetLevelConfig(sceneId, level)?.Exp ?? 0;

    /// <summary>Energy up to which it recovers by itself.</summary>
    public static int GetPowerMax(int sceneId, int level) => GetLevelConfig(sceneId, level)?.Limit ?? 0;

    public static int GetLevelMax(int sceneId) => GetLevelConfig(sceneId, 1)?.LevelMax ?? 0;

    /// <summary>What rising from one level to another gives, all levels between together.</summary>
    public static Dictionary<ResourceType, int> GetUpgradeReward(int sceneId, int curLevel, int oldLevel)
    {
        var rewards = new Dictionary<ResourceType, int>();
        for (int level = oldLevel + 1; level <= curLevel; level++)
        {
            if (GetLevelConfig(sceneId, level) is not { } row)
                continue;
            Add(ResourceType.Gold, row.Coin);
            Add(ResourceType.Diamond, row.Diamond);
            Add(ResourceType.Power, row.Energy);
        }
        return rewards;

        void Add(ResourceType type, int count)
        {
            if (count > 0)
                rewards[type] = rewards.GetValueOrDefault(type) + count;
        }
    }
}
