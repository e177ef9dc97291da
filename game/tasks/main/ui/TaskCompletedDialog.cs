namespace Hotfix.Game.UI.Tasks;

/// <summary>The window of a finished main task.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/Prefabs/TaskCompletedDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.FinishMainTask, SoundIdDef.None)]
public sealed class TaskCompletedDialog : FinishedTaskPanel
{
    [ComponentEvent("ButtonClose", ViewEventType.ButtonClick)]
    public Task OnCloseClick() => Choose(() => Task.FromResult(TakesTaps));

    [ComponentEvent("ButtonAd", ViewEventType.ButtonClick)]
    public Task OnAdClick() => Choose(async () => TakesTaps && await PayForVideo());
}
