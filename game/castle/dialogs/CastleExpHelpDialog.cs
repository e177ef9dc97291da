namespace Hotfix.Game.UI.Castle;

/// <summary>Explains what lamp oil is for. Its texts and pictures are all in the template.</summary>
[Asset("Assets/Bundles/UI/UIView/Castle/Prefabs/CastleExpHelpDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class CastleExpHelpDialog : ChoicePanel
{
    [ComponentEvent("SafeArea/ImageBG/ImageCloseBg/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void OnBackgroundClick() => Recycle();
}
