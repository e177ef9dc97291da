using Hotfix.Game.Modules;

namespace Hotfix;

/// <summary>Answers for rules that are not written yet. As soon as a module has the method itself, that one counts.</summary>
internal static class StandIns
{
    public static HeroPropertyCount? GetPropertyCount(this HeroModule _, int type) => null;
    public static bool OnResponseTime(this GuideTipsArrowModule _, GuideTipsResponseTime time) => true;

    public static OrderDetails? GetOrderById(this OrderModule _, int orderId) => null;
    public static OrderState GetOrderState(this OrderModule _, int orderId) => OrderState.UnKnow;
    public static void SetCurrentSelectOrder(this OrderModule _, int orderId) { }
    public static bool CookingComplete(this OrderModule _, int orderId, bool direct, int dropTimes) => false;
    public static Task OpenOrderPanel(CancellationToken token) => Task.CompletedTask;
    public static Task OpenShop(CancellationToken token) => Task.CompletedTask;
    public static Task OpenRechargeShop(CancellationToken token) => Task.CompletedTask;
    public static Task OpenManualShop(CancellationToken token) => Task.CompletedTask;
    public static Task OpenDailyGift(CancellationToken token) => Task.CompletedTask;
}
