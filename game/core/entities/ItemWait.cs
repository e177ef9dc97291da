namespace Hotfix.Game.Entities;

/// <summary>
/// How long yet, for whatever goes on at an item: a crop ripens, anything else is being built, felled or dug. In seconds of the server's clock.
/// </summary>
public static class ItemWait
{
    public static bool HasBegun(this GoodsEntity item) => item.GetLongProperty(StartOf(item)) > 0;

    /// <summary>What has not begun yet would begin now.</summary>
    public static long GetEndTime(this GoodsEntity item) =>
        (item.HasBegun() ? item.GetLongProperty(StartOf(item)) : ServerClock.Now) + item.GetIntProperty(DurationOf(item));

    public static long GetLeftTime(this GoodsEntity item) => item.GetEndTime() - ServerClock.Now;

    /// <summary>So little is left that the rest is free.</summary>
    public static bool IsNearlyDone(this GoodsEntity item) =>
        item.GetLeftTime() <= FunctionUtils.GetIntValue(FunctionIdDef.BuildFreelyTime);

    private static int StartOf(GoodsEntity item) => IsCrop(item) ? GoodsPropertyType.MaturityStartTimes : GoodsPropertyType.StartWorkerTime;

    /// <summary>The property that holds the length of the wait.</summary>
    public static int DurationOf(GoodsEntity item) => IsCrop(item) ? GoodsPropertyType.MaturityTime : GoodsPropertyType.WorkTime;

    private static bool IsCrop(GoodsEntity item) => item.GoodsType == GoodsTypeDef.FruitTrees;
}
