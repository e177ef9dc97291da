/*
 * Starts a build in one of two ways. Begin takes a worker where the site needs one, while the
 * craftsman button sends a craftsman chosen by CraftsmenHelp to the site's location. UpdateView
 * decides which countdown is seen and whether that button is shown.
 */
using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Popup;

/// <summary>Offers to build with a worker or, when all are busy, with a craftsman who would do it alone.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/BuildPopup.prefab")]
public sealed class BuildPopup : StartPopup
{
    [GameObject("PanelBG/ButtonCraftsmenSend")]
    public SceneObject ButtonCraftsmenSend = null!;

    [SubView("PanelBG/TimeCountdownPro")]
    public TimeCountdownProItem CountdownPro = null!;

    /// <summary>
    /// A hidden craftsman button counts as no width.
    /// </summary>
    protected override float WidthBeside => ButtonCraftsmenSend.Active ? ButtonCraftsmenSend.Rect!.Size.X : 0;

    private int WorkTime => Entity.GetIntProperty(GoodsPropertyType.WorkTime);

    protected override void UpdateView()
    {
        // If Quicken turns 100 into 80, the countdown with both times is shown; if it leaves 100,
        // the plain one is.
        int shortened = GoodsModule.Quicken(WorkTime, NpcAttributeType.Build);
        Countdown.SetActive(shortened == WorkTime);
        CountdownPro.SetActive(shortened < WorkTime);
        Countdown.InitTime(WorkTime, isRefreshUI: true);
        CountdownPro.InitTime(WorkTime, shortened);
        CountdownPro.SetPropertyType(NpcPropertyType.Build, WorkTime);
        ButtonCraftsmenSend.Active = CraftsmenHelp.IsShowCraftsmenMark(Entity);
    }

    [ComponentEvent("PanelBG/ButtonCraftsmenSend", ViewEventType.ButtonClick)]
    public void OnBtnCraftsmenSendClick()
    {
        // Looked up at the tap, since craftsmen may have become busy after the button was drawn. 0
        // means that none is free.
        ulong craftsman = CraftsmenHelp.GetCraftsmenTimesEntity(Entity);
        if (craftsman == 0)
        {
            Logger.Warning(LogTagDef.View, "Using Quick Men error，Not free men");
            return;
        }
        GoodsModule.CraftsmenWorking(craftsman, Entity.Location);
        FadeOutAndRecycle();
    }

    protected override Task<bool> Begin()
    {
        // The order matters: with WorkerFree set, UseWorker is not called and no worker is taken.
        // If UseWorker fails, the player is told and the build does not start.
        if (!Entity.GetBooleanProperty(GoodsPropertyType.WorkerFree) && !SceneModule.UseWorker(Entity.GoodsIndex))
        {
            GetModule<GuideTipsArrowModule>().OnResponseTime(GuideTipsResponseTime.WorkerNoEnough);
            GameEvents.Dispatch(EventIdDef.RefreshBuildingToPaymentStatus, Entity.EntityId);
            HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_NO_WORKER");
            return Task.FromResult(false);
        }
        GoodsModule.StartBuild(Entity);
        return Task.FromResult(true);
    }
}
