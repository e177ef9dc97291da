using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;

namespace Hotfix.Game.UI.Shop;

/// <summary>The scratch card with its cells. Open it with the card's <see cref="ManualShopItemObj"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/ManualShop/Prefabs/ScratcherWindow.prefab")]
[UIView(UILevel.Dialog)]
public sealed class ScratcherWindow : ShopWindow
{
    [SubView("Power", context: ResourceType.Power)]
    public CounterCover Power = null!;

    [SubView("PanelBG/ScrollRect/Viewport/Content")]
    public UILayoutGroup<ScratcherItem> ItemLayout = null!;

    private readonly HashSet<ScratcherItem> _cells = [];

    /// <summary>Updates the cells without rebuilding them, so that a running scratch effect goes on.</summary>
    public void RefreshItem()
    {
        foreach (var cell in _cells)
            cell.ShowState();
    }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    protected override Task PlayClose()
    {
        GameEvents.Dispatch(EventIdDef.CloseSpecialPanel);
        return base.PlayClose();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        var offer = (ManualShopItemObj)context!;
        ItemLayout.SetItemEnabledAction(
            (cell, index) =>
            {
                _cells.Add(cell);
                return cell.Open((index, offer));
            }
        );
        ItemLayout.SetItemDisabledAction((cell, _) => _cells.Remove(cell));
        ItemLayout.ItemCount = offer.Card.CardList.Count;
        ItemLayout.ForceRebuildItems(immediately: true);
        return base.OnOpen(context);
    }
}
