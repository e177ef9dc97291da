using Ostrel.UI;

namespace Hotfix.Game.UI.Common.Dialogs;

/// <summary>A message with one button; the close button confirms too. Open it with a <see cref="DialogContext"/>.</summary>
[Asset("Assets/Bundles/UI/UICommon/Dialogs/Prefabs/MessageDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public class MessageDialog : UIPanel
{
    [Component("PanelBG/TextTitle")]
    public UIText Title = null!;

    [Component("PanelBG/ImageContent/TextContent")]
    public UIText Content = null!;

    [Component("PanelBG/ButtonGreen/Text")]
    public UIText ButtonText = null!;
    private Func<bool>? _confirm;

    /// <summary>Sets the confirmation callback. If it returns false, the dialog stays open.</summary>
    public void SetClickListener(Func<bool> callback) => _confirm = callback;

    [ComponentEvent("PanelBG/ButtonGreen", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UIConfirm)]
    public void OnGreenButtonClick() => ConfirmAndClose();

    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UIConfirm)]
    public void OnBtnCloseClick() => ConfirmAndClose();

    public void ConfirmAndClose()
    {
        if (_confirm?.Invoke() ?? true)
            Recycle();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        var texts = (DialogContext)context!;
        (Title.Value, Content.Value, ButtonText.Value) = (texts.Title, texts.Content, texts.GreenBtnText);
        return base.OnOpen(context);
    }
}
