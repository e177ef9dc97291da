using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Mystery;

namespace Hotfix.Game.UI.Popup;

/// <summary>The badge at a statue, with a red dot while its theme has something to claim. Open it with the theme task id.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/TaskPopup.prefab")]
public sealed class TaskPopup : UIObject
{
    [GameObject("RedPoint")]
    public SceneObject RedPoint = null!;

    private readonly ThemeTaskModule _themeTaskModule = GetModule<ThemeTaskModule>();
    private int _taskId;

    [ComponentEvent("PanelBG", ViewEventType.ButtonClick)]
    public Task OnClick() => CreateTopView<ThemeIslandDialog>(GetDestroyCancellationToken(), _taskId);

    [Event(EventIdDef.ChangeThemeTaskState)]
    public void OnChangeThemeTaskState(IEvent e) => SetRedPoint();

    protected override Task<bool> OnOpen(object? context)
    {
        _taskId = (int)context!;
        SetRedPoint();
        return base.OnOpen(context);
    }

    private void SetRedPoint() => RedPoint.Active = _themeTaskModule.CheckHasAvailableTask(_taskId);
}
