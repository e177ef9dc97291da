using XlsxConvert.Auto.LevelConf;

namespace Hotfix.Common.Utils;

/// <summary>Look-ups in the level table of each island. A missing row is logged and its values count as 0.</summary>
public static class LevelUtils
{
    public static LevelConf_Level_Record? GetLevelConfig(int sceneId, int level) =>
        GameTables.Reader.GetRecord<LevelConf_Level_Record>("Id", sceneId, "Level", level);

    /// <summary>Returns the experience needed to reach the next level.</summary>
    public static int GetExpMax(int sceneId, int level) => GetLevelConfig(sceneId, level)?.Exp ?? 0;

    /// <summary>Returns the cap up to which energy recovers.</summary>
    public static int GetPowerMax(int sceneId, int level) => GetLevelConfig(sceneId, level)?.Limit ?? 0;

    public static int GetLevelMax(int sceneId) => GetLevelConfig(sceneId, 1)?.LevelMax ?? 0;

    /// <summary>Returns the summed rewards of all levels above oldLevel, up to curLevel.</summary>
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
