namespace Hotfix.Game.UI.Activities;

/// <summary>Asks for confirmation before the player closes a pack that is offered only once.</summary>
[Asset(PathDef.TimeLimitGiftPrefabDir + "TimeLimitGiftInfoPanel.prefab")]
public sealed class TimtLimitGiftInfoPanel : SubWindow
{
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/Buttons/ButtonCancel", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => HideSelf();

    [ComponentEvent("PanelBG/Buttons/ButtonConfirm", ViewEventType.ButtonClick)]
    public Task RefreshBtn()
    {
        if (!IsLeaving)
            GameEvents.Dispatch(EventIdDef.CloseGiftInfoPanel);
        return HideSelf();
    }
}
