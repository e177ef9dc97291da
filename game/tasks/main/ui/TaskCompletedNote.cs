using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Tasks;

/// <summary>A finished main task on a strip at the top of the screen, which closes by itself.</summary>
[Asset("Assets/Bundles/UI/UIView/Task/Prefabs/TaskCompletedNote.prefab")]
[UIView(UILevel.Notification)]
[Sound(SoundIdDef.FinishMainTask, SoundIdDef.None)]
public sealed class TaskCompletedNote : FinishedTaskPanel
{
    private const float ShowSeconds = 2,
        ShowSecondsWithVideo = 5;

    /// <summary>While a lesson waits for the strip to close, the board takes no taps.</summary>
    protected override bool OffersVideo => base.OffersVideo && !GetModule<GuideModule>().IsGuiding();

    /// <summary>Ends the strip also after a skipped video, because its time may have run out meanwhile.</summary>
    [ComponentEvent("ButtonAd", ViewEventType.ButtonClick)]
    public Task OnAdClick() =>
        Choose(async () =>
        {
            if (!TakesTaps)
                return false;
            await PayForVideo();
            return true;
        });

    /// <summary>Makes way for a window, which may have a button where this one lies.</summary>
    [Event(EventIdDef.UIInLayerUICountChanged)]
    public Task OnWindowsChanged(IEvent e) => UTHNonOverlayableCtrl.CanOpen() ? Task.CompletedTask : End();

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        AttachTimer(ButtonAd.Active ? ShowSecondsWithVideo : ShowSeconds, () => End().Forget());
        return true;
    }

    /// <summary>A video that is running ends first.</summary>
    private Task End() => Choose(() => Task.FromResult(true));
}
