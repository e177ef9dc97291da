using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Activities;

/// <summary>The rules that all festivals with steps share.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivityTipPanel.prefab")]
public sealed class ActivityTipPanel : SubWindow
{
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonConfirm", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => HideSelf();
}
