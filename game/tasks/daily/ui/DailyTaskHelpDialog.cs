/*
 * Only closes itself, from its finish button or from the one named Button; it reads no task data
 * and keeps no state.
 */
namespace Hotfix.Game.UI.Tasks;

/// <summary>Explains the daily tasks.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/DailyTask/Prefabs/DailyTaskHelpDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class DailyTaskHelpDialog : ListWindow
{
    [ComponentEvent("SafeArea/ButtonToFinish", ViewEventType.ButtonClick)]
    [ComponentEvent("Button", ViewEventType.ButtonClick)]
    public Task OnCloseClick() => ClosePanel();
}
