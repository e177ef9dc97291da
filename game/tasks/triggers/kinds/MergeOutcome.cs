namespace Hotfix.Game.Modules;

/// <summary>Reads what a merge has made, for the two kinds of merge trigger.</summary>
internal static class MergeOutcome
{
    /// <summary>The goods ids of the items that a merge produced, without left-over items of the merged kind.</summary>
    public static List<int> GetNewGoods(GoodsMergedEventContext merge)
    {
        var sources = GetGoodsEntities(merge.FromEntities).ToList();
        return [.. GetGoodsEntities(merge.ToEntities).Where(made => NotSourceGoods(made, sources)).Select(made => made.GoodsId)];
    }

    private static bool NotSourceGoods(GoodsEntity made, List<GoodsEntity> sources) =>
        !sources.Exists(source => source.GoodsId == made.GoodsId);

    private static IEnumerable<GoodsEntity> GetGoodsEntities(IEnumerable<ulong> entityIds) =>
        entityIds.Select(GoodsModule.GetGoods).OfType<GoodsEntity>();
}
