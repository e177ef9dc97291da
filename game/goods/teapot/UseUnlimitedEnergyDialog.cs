/*
 * Passes a tap on the green button to one stored callback, run through Choose of the base panel,
 * while the red button and the "/" path only close the panel.
 */
namespace Hotfix.Game.UI.Popup;

/// <summary>Asks whether to start the period of unlimited energy now.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/UseUnlimitedEnergyPopup.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class UseUnlimitedEnergyDialog : ChoicePanel
{
    private Action? _clickOkBtn;

    /// <summary>
    /// Each call replaces the earlier callback; until the first one, the green button invokes
    /// nothing.
    /// </summary>
    public void SetOnOkClickListener(Action action) => _clickOkBtn = action;

    [ComponentEvent("SafeArea/PanelBG/GroupButton/ButtonGreen", ViewEventType.ButtonClick)]
    public Task OnBtnUseClick() =>
        Choose(() =>
        {
            _clickOkBtn?.Invoke();
            return Task.FromResult(true);
        });

    [ComponentEvent("SafeArea/PanelBG/GroupButton/ButtonRed", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnBtnCancelClick() => ClosePanel();
}
