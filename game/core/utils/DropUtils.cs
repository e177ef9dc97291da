using XlsxConvert.Auto.RewardConf;
using static Hotfix.Common.Constant.ViewDef;

namespace Hotfix.Common.Utils;

/// <summary>
/// Rolls drop ids, which are groups of rows in the reward table. A server can repeat the rolls from the seed, so the number and order of
/// draws must not change: one for the amount if it varies, then one per row and pass, or one per weighted pick.
/// </summary>
public static partial class DropUtils
{
    private const int AbsoluteFullValue = 10000;
    private const int ProbabilityLowerBoundary = 1;

    /// <summary>Returns one item per unit of goods. Rows that contradict each other log an error and give nothing.</summary>
    public static List<GoodsDropItem> GetDropRewardItems(int dropId)
    {
        var rows = ReadDropConfigByDropId(dropId);
        if (rows.Count == 0 || GetDropRandomTimes(rows) is not (> 0 and var times) || GetDropItems(dropId, rows, times) is not { } counts)
            return [];
        return
        [
            .. counts
                .SelectMany(goods => Enumerable.Repeat(goods.Key, Math.Max(0, goods.Value)))
                .Select(goodsId => new GoodsDropItem(goodsId)),
        ];
    }

    public static List<GoodsDropItem> GetDropRewardItems(IEnumerable<int> dropIds) =>
        [.. dropIds.Where(id => id > 0).SelectMany(GetDropRewardItems)];

    /// <summary>Rolls each id of a list like "3001_3002".</summary>
    public static List<GoodsDropItem> GetDropRewardItems(string dropIds) => GetDropRewardItems(ParseRewardString(dropIds));

    /// <summary>Parses a list like "3001_3002", skipping parts that are not numbers.</summary>
    public static List<int> ParseRewardString(string text) => TableNumber.TruncatedList(text, '_');

    /// <summary>Parses a list like "101_5001|101_5002|201_6001" into ids by key, skipping malformed pairs.</summary>
    public static Dictionary<int, List<int>> ParseRewardStringToDictionary(string text)
    {
        var ids = new Dictionary<int, List<int>>();
        foreach (string entry in text.Split('|'))
            if (
                entry.Split('_') is [var first, var second, ..]
                && TableNumber.Whole(first) is { } key
                && TableNumber.Whole(second) is { } id
            )
                (ids.TryGetValue(key, out var ofKey) ? ofKey : ids[key] = []).Add(id);
        return ids;
    }

    /// <summary>Returns the goods that a drop may give, each with the sum of its amounts.</summary>
    public static Dictionary<int, int> GetMightDropItemsByDropId(int dropId)
    {
        var amounts = new Dictionary<int, int>();
        foreach (var row in ReadDropConfigByDropId(dropId))
            amounts[row.Item] = amounts.GetValueOrDefault(row.Item) + row.Itemamount;
        return amounts;
    }

    public static List<RewardConf_Reward_Record> ReadDropConfigByDropId(int dropId)
    {
        var rows = new List<RewardConf_Reward_Record>();
        GameTables.Reader.TraverseRecords<RewardConf_Reward_Record>("Reward", dropId, rows.Add);
        return rows;
    }

    /// <summary>Returns the number of draws. All rows of a drop must have the same range.</summary>
    public static int GetDropRandomTimes(List<RewardConf_Reward_Record> rows)
    {
        int min = rows[0].AmountSmall,
            max = rows[0].AmountMax;
        foreach (var row in rows)
        {
            string? error =
                row.AmountMax < row.AmountSmall ? "RewardConf_Reward Config Error,Reward:{0}"
                : row.AmountSmall != min ? "RewardConf_Reward Config Error,Reward AmountSmall Not Same,Reward {0}"
                : row.AmountMax != max ? "RewardConf_Reward Config Error,Reward AmountMax Not Same,Reward {0}"
                : null;
            if (error == null)
                continue;
            Logger.Error(LogTagDef.Config, error, row.Reward);
            return 0;
        }
        return RandomUtils.RangeDropIndex(min, max);
    }

    /// <summary>Returns the count by goods id, in the order of the first hits; null on an error in the table.</summary>
    public static OrderedDictionary<int, int>? GetDropItems(int dropId, List<RewardConf_Reward_Record> rows, int times)
    {
        if (GetHits(dropId, rows, times) is not { } hits)
            return null;
        var counts = new OrderedDictionary<int, int>();
        foreach (int hit in hits)
            counts[rows[hit].Item] = counts.GetValueOrDefault(rows[hit].Item) + rows[hit].Itemamount;
        return counts;
    }

    /// <summary>Returns the indexes of the rows that were hit, in draw order; null on an error in the table.</summary>
    private static List<int>? GetHits(int dropId, List<RewardConf_Reward_Record> rows, int times)
    {
        int[] rates = [.. rows.Select(row => row.Probability)];
        DropTrace.AppendDropInfoToFile(dropId, rows);
        var type = (DropProbabilityType)rows[0].Rewardtype;
        if (type == DropProbabilityType.Relative)
            return RandomRelative(dropId, rows, rates, times);
        if (type == DropProbabilityType.Absolute)
            return RandomAbsolute(dropId, rates, times);
        Logger.Error(LogTagDef.Config, "DropId：{0} random not data", dropId);
        return null;
    }

    /// <summary>
    /// In each pass every row is hit by its own chance. A pass without a hit voids the drop, so the table needs a row that is certain.
    /// </summary>
    private static List<int>? RandomAbsolute(int dropId, int[] rates, int times)
    {
        var hits = new List<int>();
        for (int pass = 0; pass < times; pass++)
        {
            int before = hits.Count;
            for (int i = 0; i < rates.Length; i++)
                if (rates[i] >= Math.Min(RandomUtils.RangeDropIndex(ProbabilityLowerBoundary, AbsoluteFullValue), AbsoluteFullValue))
                    hits.Add(i);
            if (hits.Count > before)
                continue;
            Logger.Error(LogTagDef.Config, "DropId:{0} randAbs error", dropId);
            return null;
        }
        return hits;
    }

    /// <summary>Each draw picks one row by weight; a row may be picked more than once.</summary>
    private static List<int>? RandomRelative(int dropId, List<RewardConf_Reward_Record> rows, int[] rates, int times)
    {
        if (rates.Sum() <= 0)
        {
            Logger.Error(LogTagDef.Config, "Drop Reward Conf is Error,total probability is 0,dropId:{0}", dropId);
            Logger.Error(LogTagDef.Config, "RandomRelative Error");
            return null;
        }
        var hits = new List<int>(times);
        for (int time = 1; time <= times; time++)
            hits.Add(RandomIndexInRateList(rows, rates, time));
        return hits;
    }

    /// <summary>Draws one row by weight, and traces the draw under its number.</summary>
    private static int RandomIndexInRateList(List<RewardConf_Reward_Record> rows, int[] rates, int time)
    {
        int total = rates.Sum(),
            value = RandomUtils.RangeDropIndex(ProbabilityLowerBoundary, total),
            hit = RandomUtils.FindRate(rates, value);
        DropTrace.AppendSingleToFile(time, value, ProbabilityLowerBoundary, total, hit, rows[hit].Item);
        return hit;
    }
}
