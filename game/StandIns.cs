using Hotfix.Game.Modules;

namespace Hotfix;

/// <summary>Answers for rules that are not written yet. As soon as a module has the method itself, that one counts.</summary>
internal static class StandIns
{
    public static bool IsContainerLayerChangeGrid(this BlockModule _, Cell cell) => false;
    public static bool HaveEnoughPhysical(this SceneModule _, int physical) => true;
    public static bool UseWorker(this SceneModule _, ulong goodsIndex) => true;
    public static HeroPropertyCount? GetPropertyCount(this HeroModule _, int type) => null;
    public static bool OnResponseTime(this GuideTipsArrowModule _, GuideTipsResponseTime time) => true;

    public static bool HasBuyNoAds(this PlayerModule _, out long expire)
    {
        expire = 0;
        return false;
    }

    public static Task OpenCompleteImmediately(GoodsEntity entity, CancellationToken token, Func<Task> stop, Func<Task> complete, Func<int, Task> cut) => Task.CompletedTask;
    public static Task OpenShop(CancellationToken token) => Task.CompletedTask;
    public static Task OpenRechargeShop(CancellationToken token) => Task.CompletedTask;
    public static Task OpenManualShop(CancellationToken token) => Task.CompletedTask;
    public static Task OpenDailyGift(CancellationToken token) => Task.CompletedTask;
}
