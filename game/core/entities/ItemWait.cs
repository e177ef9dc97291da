namespace Hotfix.Game.Entities;

/// <summary>
/// The timer of an item: the ripening of a crop, or the building, felling or digging of anything else. Times are seconds of the server's
/// clock.
/// </summary>
public static class ItemWait
{
    /// <summary>Heroes' skills shorten only waits of at least this many seconds.</summary>
    public const int LeastForSkills = 100;

    /// <summary>A worker stays at least this many seconds. Work that takes no longer shows no time and cannot be finished early.</summary>
    public const int Shortest = 3;

    public static bool HasBegun(this GoodsEntity item) => item.GetLongProperty(StartOf(item)) > 0;

    /// <summary>A wait that has not begun counts as beginning now.</summary>
    public static long GetEndTime(this GoodsEntity item) =>
        (item.HasBegun() ? item.GetLongProperty(StartOf(item)) : ServerClock.Now) + item.GetIntProperty(DurationOf(item));

    public static long GetLeftTime(this GoodsEntity item) => item.GetEndTime() - ServerClock.Now;

    /// <summary>Whether the remaining time is short enough to be skipped for free.</summary>
    public static bool IsNearlyDone(this GoodsEntity item) =>
        item.GetLeftTime() <= FunctionUtils.GetIntValue(FunctionIdDef.BuildFreelyTime);

    /// <summary>
    /// Lets a wait begin now that begins ahead, because the clock was set back since. Without this, a video, a craftsman or diamonds would
    /// only take off time by which the wait has become too long.
    /// </summary>
    public static void CorrectStart(this GoodsEntity item, int startProperty) =>
        item.SetLongProperty(startProperty, ServerClock.Past(item.GetLongProperty(startProperty)));

    /// <summary>The property that holds the beginning of the wait.</summary>
    public static int StartOf(GoodsEntity item) => IsCrop(item) ? GoodsPropertyType.MaturityStartTimes : GoodsPropertyType.StartWorkerTime;

    /// <summary>The property that holds the length of the wait.</summary>
    public static int DurationOf(GoodsEntity item) => IsCrop(item) ? GoodsPropertyType.MaturityTime : GoodsPropertyType.WorkTime;

    private static bool IsCrop(GoodsEntity item) => item.GoodsType == GoodsTypeDef.FruitTrees;
}
