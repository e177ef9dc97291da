using GameEngine;

namespace Hotfix.Game.UI.Popup;

/// <summary>Offers a reward for one video. After a video that failed the player may try again.</summary>
public abstract class FetchDialog : ChoicePanel
{
    [Component("SafeArea/ImageBG/ButtonAdvance")]
    public Transform ButtonAdvance = null!;

    [SubView("SafeArea/ImageBG/ButtonAdvance/Image")]
    public VideoIcon ButtonAdvanceImage = null!;

    /// <summary>False when the reward has gone since the dialog opened; it then closes without a video.</summary>
    protected abstract bool HasReward { get; }

    [ComponentEvent("SafeArea/ImageBG/ButtonAdvance", ViewEventType.ButtonClick)]
    public Task OnAdvanceClick() =>
        Choose(async () =>
        {
            if (!HasReward)
                return true;
            bool isWatched = await HotfixApp.Instance().GetAdManager().Watch(GetDestroyCancellationToken());
            if (isWatched)
                Grant();
            return isWatched;
        });

    [ComponentEvent("SafeArea/ImageBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnCloseClick() => ClosePanel();

    protected abstract void Grant();

    protected override int GetBindingDepth() => 2;
}
