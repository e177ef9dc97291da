namespace Hotfix.Game.UI.Setting;

/// <summary>A dialog that is a part of the settings window and ends with it. It closes once, by its button or by a tap beside it.</summary>
public abstract class SettingSubDialog : UIItem
{
    protected bool IsClosing { get; private set; }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("SafeArea/PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public async Task CloseSelf()
    {
        if (IsClosing || Object == null)
            return;
        IsClosing = true;
        await BeforeClose();
        if (Object != null)
            await AnimationUtils.PlayPanelCloseAnimation(Transform, GetDestroyCancellationToken());
        Recycle();
    }

    protected virtual Task BeforeClose() => Task.CompletedTask;

    protected override int GetBindingDepth() => 2;
}
