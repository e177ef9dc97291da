using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.UI.Orders;

/// <summary>What workers and craftsmen are for. A tap closes it.</summary>
[Asset("Assets/Bundles/UI/UIView/Worker/Prefabs/WorkerHelpPanel.prefab")]
[UIView(UILevel.Window)]
public sealed class WorkerHelpPanel : ChoicePanel
{
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnBackgroundClick() => ClosePanel();
}
