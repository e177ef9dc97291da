using GameEngine;

namespace Hotfix.Game.UI.Home;

/// <summary>A window that explains a tool. Its text and pictures are those of its template.</summary>
public abstract class ToolTipDialog : ChoicePanel
{
    [Component("/")]
    public Animation Animation = null!;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("SafeArea/PanelBG/ButtonOk", ViewEventType.ButtonClick)]
    [ComponentEvent("SafeArea/PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    protected override Task PlayClose() => Animation.PlayUntilFinished("TongYongXiaoShi", GetDestroyCancellationToken());

    protected override int GetBindingDepth() => 2;
}
