using Ostrel.Core.Utils;
using XlsxConvert.Auto.RewardConf;

namespace Hotfix.Common.Utils;

/// <summary>
/// A balancing aid that writes the chances of each drop and each weighted draw to "logs/DropLogs.txt" in the user's folder.
/// </summary>
public static class DropTrace
{
    /// <summary>A developer's switch; the game never sets it.</summary>
    public static bool IsOn { get; set; }

    public static void AppendDropInfoToFile(int dropId, List<RewardConf_Reward_Record> rows)
    {
        if (!IsOn)
            return;
        int sum = 0;
        Append(
            $"\n掉落ID={dropId} 掉落信息({string.Concat(rows.Select(row => $"物品{row.Item}掉落范围{sum}-{sum += row.Probability} "))})"
        );
    }

    public static void AppendSingleToFile(int time, int value, int minValue, int maxValue, int goodsIndex, int goodsId)
    {
        if (IsOn)
            Append($"\n第{time}次掉落信息,\n随机范围：{minValue}-{maxValue},\n随机结果：{value},\n下标:{goodsIndex} 获得物品：{goodsId}");
    }

    private static void Append(string text)
    {
        try
        {
            var folder = Directory.CreateDirectory(PathUtils.Combine(PathUtils.PersistentDataPath, "logs"));
            File.AppendAllLines(Path.Combine(folder.FullName, "DropLogs.txt"), [text]);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A failed trace must not abort the drop.
        }
    }
}
