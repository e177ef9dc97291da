using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>Says how a festival's pack works. Open it with its title.</summary>
[Asset(PathDef.TimeLimitGiftPrefabDir + "GiftQuestionDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class GiftQuestionDialog : ShopWindow
{
    [Component("PanelBG/TextTitle")]
    public UIText TextTitle = null!;

    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnCloseClick() => ClosePanel();

    protected override Task<bool> OnOpen(object? context)
    {
        TextTitle.Value = context as string ?? "";
        return base.OnOpen(context);
    }
}
