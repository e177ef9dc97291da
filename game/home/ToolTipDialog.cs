using GameEngine;

namespace Hotfix.Game.UI.Home;

/// <summary>A window that explains a tool. Its text and pictures are those of its template.</summary>
public abstract class ToolTipDialog : UIPanel
{
    [Component("/")]
    public Animation Animation = null!;

    private bool _isClosing;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("SafeArea/PanelBG/ButtonOk", ViewEventType.ButtonClick)]
    [ComponentEvent("SafeArea/PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public async Task OnBtnCloseClick()
    {
        if (_isClosing)
            return;
        _isClosing = true;
        await Animation.PlayUntilFinished("TongYongXiaoShi", GetDestroyCancellationToken());
        Recycle();
    }

    protected override int GetBindingDepth() => 2;
}
