using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Tasks;

/// <summary>The window of a finished main task. A video pays the reward a second time.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/Prefabs/TaskCompletedDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.FinishMainTask, SoundIdDef.None)]
public sealed class TaskCompletedDialog : FinishedTaskPanel
{
    private const int FirstAdLevel = 3;

    [GameObject("ButtonAd")]
    public SceneObject ButtonAd = null!;

    [SubView("ButtonAd/Image")]
    public VideoIcon ButtonAdImage = null!;

    private bool _mayClose;

    private static bool OffersVideo =>
        FunctionUtils.GetTruncatedValue(FunctionIdDef.DailyAdEnable) == 1
        && GetModule<SceneModule>().CurrentLevel is >= FirstAdLevel and var level
        && level <= FunctionUtils.GetIntValue(FunctionIdDef.DoubleTaskRewardLevel);

    [ComponentEvent("ButtonClose", ViewEventType.ButtonClick)]
    public Task OnCloseClick() => Choose(() => Task.FromResult(_mayClose));

    [ComponentEvent("ButtonAd", ViewEventType.ButtonClick)]
    public Task OnAdClick() =>
        Choose(async () =>
        {
            if (!_mayClose || !await HotfixApp.Instance().GetAdManager().Watch(GetDestroyCancellationToken()))
                return false;
            Row.Pay(sendEvent: true);
            return true;
        });

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        ButtonAd.Active = OffersVideo;
        AttachTimer(NewTaskDialog.MinShowSeconds, () => _mayClose = true);
        return true;
    }
}
