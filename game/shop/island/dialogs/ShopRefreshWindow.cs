using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>Asks before diamonds are spent on a restock.</summary>
[Asset("Assets/Bundles/UI/UIView/Shop/Prefabs/ShopRefreshPanel.prefab")]
public sealed class ShopRefreshWindow : SubWindow
{
    [Component("PanelBG/Buttons/RefreshButton/CostNUm")]
    public UIText CostNUm = null!;

    private readonly ShopModule _shopModule = GetModule<ShopModule>();

    [ComponentEvent("PanelBG/Buttons/RefreshButton", ViewEventType.ButtonClick)]
    public async Task RefreshBtn()
    {
        if (IsLeaving)
            return;
        bool isAffordable = _shopModule.CouldRefresh();
        var hiding = isAffordable ? HideSelf() : Task.CompletedTask;
        GameEvents.Dispatch(isAffordable ? EventIdDef.RefreshShopClick : EventIdDef.ShowRechargePanel);
        await hiding;
    }

    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/Buttons/ButtonCancel", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => HideSelf();

    protected override Task<bool> OnOpen(object? context)
    {
        CostNUm.Value = _shopModule.RefreshCost.ToString();
        return base.OnOpen(context);
    }
}
