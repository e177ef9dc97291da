/*
 * Draws a craftsman's remaining QuickManWorkTime as a bar and as text whenever the popup is
 * refreshed, and opens the worker help panel on request.
 */
using GameEngine;
using Hotfix.Game.UI.Orders;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows a craftsman's remaining time and what he is for. A tap beside it closes it. Open it with his item.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/CraftsmenTimeTipsPopup.prefab")]
public sealed class CraftsmenTimeTipsPopup : PanelPopup
{
    [Component("PanelBG/ImageFillBG/Image/ImageFill")]
    public UIImage ImageFill = null!;

    [Component("PanelBG/ImageTimeBG/TextTime")]
    public UIText TextTime = null!;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void OnBackgroundClick()
    {
        FadeOut();
        // The event carries the entity id, which tells listeners whose item the popup belonged to.
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, Entity.EntityId);
    }

    [ComponentEvent("PanelBG/ButtonHelp", ViewEventType.ButtonClick)]
    public Task OnHelpClick() => CreateTopView<WorkerHelpPanel>(GetDestroyCancellationToken());

    public void UpdateView()
    {
        // Shares its formula with the slider popup: 30 left of a configured 120 fills a quarter.
        // The text formats the same property, so the two agree.
        ImageFill.FillAmount = CraftsmenSliderPopup.GetFill(Entity);
        TextTime.Value = Countdown.Format(Entity.GetIntProperty(GoodsPropertyType.QuickManWorkTime));
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        UpdateView();
        return base.OnRefresh(context);
    }
}
