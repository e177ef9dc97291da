namespace Hotfix.Game.UI.Setting;

/// <summary>A sub-view dialog of the settings window. Its close button or a tap on its background closes it, once.</summary>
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
