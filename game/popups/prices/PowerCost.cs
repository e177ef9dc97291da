using Hotfix.Game.Modules;
using Hotfix.Game.UI.Activities;
using Hotfix.Game.UI.Shop;

namespace Hotfix.Game.UI.Popup;

/// <summary>What popups that take energy have in common: how the price is written, and what happens when there is too little.</summary>
public static class PowerCost
{
    private static SceneModule Scene => HotfixApp.GetModule<SceneModule>();

    /// <summary>The price as text, red when the player has too little energy.</summary>
    public static string Text(int consume) => $"<color=#{(Scene.HaveEnoughPhysical(consume) ? "FFFFFF" : "FF0000")}>{consume}</color>";

    /// <summary>When the player cannot afford the price shown, triggers the energy hint and, where that allows it, the energy gift.</summary>
    public static async Task MarkNoPhysical(int consume)
    {
        if (
            !Scene.HaveEnoughPhysical(consume)
            && HotfixApp.GetModule<GuideTipsArrowModule>().OnResponseTime(GuideTipsResponseTime.PhysicalNoEnough)
        )
            await HotfixApp.GetModule<TimeLimitGiftModule>().OpenPowerGift();
    }

    /// <summary>
    /// For a player who lacks energy: opens the daily gift when it is due, else the tea shop. Murmur Isle has none and shows a notice.
    /// </summary>
    public static Task OfferMorePower(CancellationToken token)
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
