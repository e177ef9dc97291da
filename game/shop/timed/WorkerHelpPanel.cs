namespace Hotfix.Game.UI.Orders;

/// <summary>Help window that explains workers and craftsmen. A tap closes it.</summary>
[Asset("Assets/Bundles/UI/UIView/Worker/Prefabs/WorkerHelpPanel.prefab")]
[UIView(UILevel.Window)]
public sealed class WorkerHelpPanel : ChoicePanel
{
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnBackgroundClick() => ClosePanel();
}
