using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Offers a castle's round of work for energy. A tap beside it closes it. Open it with the castle.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/CastleProductPopup.prefab")]
public sealed class CastleProductPopup : PanelPopup
{
    [Component("PanelBG/ButtonSend/TextPayPhysical")]
    public UIText TextPayPhysical = null!;

    private Func<Task>? _productCallBack;

    private int? Cost => CastleUtils.GetCastleLevelConfig(Entity)?.Consume;

    /// <summary>The callback runs when the player confirms and has enough energy. It must assign the worker and charge the energy.</summary>
    public void SetProductCallBack(Func<Task> callback) => _productCallBack = callback;

    public void UpdateView()
    {
        if (Cost is { } cost)
            TextPayPhysical.Value = PowerCost.Text(cost);
    }

    [ComponentEvent("PanelBG/ButtonSend", ViewEventType.ButtonClick)]
    public async Task OnBtnProductClick()
    {
        if (Cost is not { } cost)
            return;
        if (!GetModule<SceneModule>().HaveEnoughPhysical(cost))
        {
            await PowerCost.OfferMorePower(GetDestroyCancellationToken());
            return;
        }
        _productCallBack?.Invoke().Forget();
        FadeOutAndRecycle();
    }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void OnBackgroudClick()
    {
        FadeOutAndRecycle();
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, Entity.EntityId);
    }

    [Event(EventIdDef.ResourcesAddRefresh)]
    public void OnResourcesRefresh(IEvent e) => UpdateView();

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        UpdateView();
        if (Cost is { } cost)
            await PowerCost.MarkNoPhysical(cost);
        return true;
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        UpdateView();
        return base.OnRefresh(context);
    }
}
