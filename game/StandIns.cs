using Hotfix.Game.Modules;

namespace Hotfix;

/// <summary>Answers for rules that are not written yet. As soon as a module has the method itself, that one counts.</summary>
internal static class StandIns
{
    public static HeroPropertyCount? GetPropertyCount(this HeroModule _, int type) => null;
    public static bool OnResponseTime(this GuideTipsArrowModule _, GuideTipsResponseTime time) => true;

    public static Task OpenCompleteImmediately(GoodsEntity entity, CancellationToken token, Func<Task> stop, Func<Task> complete, Func<int, Task> cut) => Task.CompletedTask;
    public static Task OpenShop(CancellationToken token) => Task.CompletedTask;
    public static Task OpenRechargeShop(CancellationToken token) => Task.CompletedTask;
    public static Task OpenManualShop(CancellationToken token) => Task.CompletedTask;
    public static Task OpenDailyGift(CancellationToken token) => Task.CompletedTask;
}
