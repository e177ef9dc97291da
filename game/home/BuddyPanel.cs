using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>The friends window. It has no content of its own: it shows the shop's frame and can only be closed.</summary>
[Asset("Assets/Bundles/UI/UIView/Shop/Prefabs/ShopPanel.prefab")]
[UIView(UILevel.Window)]
public sealed class BuddyPanel : ChoicePanel
{
    [Component("Panel/RefreshTip/RefreshButton/RefreshCost")]
    public UIText LeftNum = null!;

    [Component("/")]
    public Animation Ani = null!;

    /// <summary>There is nothing to refresh; the binding gives the button its click sound.</summary>
    [ComponentEvent("Panel/RefreshTip/RefreshButton", ViewEventType.ButtonClick)]
    public void ClickRefresh() { }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task ClickOutside() => CloseSelf();

    [ComponentEvent("Panel/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => CloseSelf();

    public Task CloseSelf() => ClosePanel();

    protected override Task PlayClose() => Ani.PlayUntilFinished("ShangDianGuanBi", GetDestroyCancellationToken());
}
