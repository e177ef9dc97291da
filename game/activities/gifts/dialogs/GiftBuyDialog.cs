using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Activities;

/// <summary>Thanks for the purchase of a festival's pack, and leads to its web page if it has one. Open it with the pack.</summary>
[Asset(PathDef.TimeLimitGiftPrefabDir + "GiftBuyDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class GiftBuyDialog : ShopWindow
{
    [GameObject("PanelBG/Buttons/ButtonGoTo")]
    public SceneObject ButtonGoTo = null!;

    private string _link = "";

    [ComponentEvent("PanelBG/Buttons/ButtonGoTo", ViewEventType.ButtonClick)]
    public void OnGoToClick() => Links.Open(_link);

    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/Buttons/ButtonConfirm", ViewEventType.ButtonClick)]
    public Task OnCloseClick() => ClosePanel();

    protected override Task<bool> OnOpen(object? context)
    {
        _link = ((TimeLimitGiftObj)context!).AddrLink;
        ButtonGoTo.Active = _link.Length > 0;
        return base.OnOpen(context);
    }
}
