/*
 * Names the polishing kit, whose id is read from the settings at each opening, and tells one
 * listener when the player closes the dialog.
 */
using Ostrel.UI;

namespace Hotfix.Game.UI.Mystery;

/// <summary>Tells what treasures are polished with.</summary>
[Asset("Assets/Bundles/UI/UIView/Exhibition/Prefabs/ArtGoodsMaintainTipsDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class ArtGoodsMaintainTipsDialog : ChoicePanel
{
    [Component("SafeArea/ImageBG/TextMergeTips")]
    public UIText TextMergeTips = null!;

    /// <summary>
    /// Holds a single listener: setting another replaces the one before.
    /// </summary>
    private Action? _closeAction;

    /// <summary>Called once, when the dialog starts to close.</summary>
    public void SetCloseListener(Action action) => _closeAction = action;

    [ComponentEvent("SafeArea/ImageBG/ButtonOk", ViewEventType.ButtonClick)]
    [ComponentEvent("SafeArea/ImageBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnButtonCloseClick()
    {
        _closeAction?.Invoke();
        // Forgotten after the call, so a second tap while the panel is closing does not call the
        // listener again.
        _closeAction = null;
        return ClosePanel();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        int kitId = FunctionUtils.GetIntValue(FunctionIdDef.MaintainMaterialId);
        TextMergeTips.SetLocalizeId("ID_ART_MAINTAIN_TIPS", GoodsUtils.GetGoodsName(kitId));
        return base.OnOpen(context);
    }
}
