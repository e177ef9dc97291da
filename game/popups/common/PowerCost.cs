using Hotfix.Game.Modules;
using Hotfix.Game.UI.Activities;
using Hotfix.Game.UI.Shop;

namespace Hotfix.Game.UI.Popup;

/// <summary>What popups that take energy have in common: how the price is written, and what happens when there is too little.</summary>
public static class PowerCost
{
    private static SceneModule Scene => HotfixApp.GetModule<SceneModule>();

    /// <summary>Red when it is more than there is.</summary>
    public static string Text(int consume) => $"<color=#{(Scene.HaveEnoughPhysical(consume) ? "FFFFFF" : "FF0000")}>{consume}</color>";

    /// <summary>The player sees a price that is too high: time for a hint, or else for a gift.</summary>
    public static async Task MarkNoPhysical(int consume)
    {
        if (
            !Scene.HaveEnoughPhysical(consume)
            && HotfixApp.GetModule<GuideTipsArrowModule>().OnResponseTime(GuideTipsResponseTime.PhysicalNoEnough)
        )
            await HotfixApp.GetModule<TimeLimitGiftModule>().OpenPowerGift();
    }

    /// <summary>The player wanted to pay and could not: now and then the daily gift, else the tea shop. Murmur Isle has none.</summary>
    public static Task ShowWaysOut(CancellationToken token)
    {
        if (IsTimeForGift())
            return View.CreateTopView<DailyGiftWindow>(token);
        if (HotfixApp.GetModule<ManualShopModule>().GetManualShopList() != null)
            return View.CreateTopView<ManualShopPanel>(token);
        HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_POWER_WAIT");
        return Task.CompletedTask;
    }

    private static bool IsTimeForGift() =>
        HotfixApp.GetModule<ManualShopModule>().GetFreeGiftNum() < 1
        && HotfixApp.GetModule<GuideTipsArrowModule>().IsArrowTipsDone((int)GuideTipsId.SecondPhysicalNoEnough)
        && HotfixApp.GetModule<DailyGiftModule>() is var gifts
        && gifts.DailyGiftAvailable()
        && gifts.DailyGiftNeedShow();
}
