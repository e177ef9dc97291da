using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

// Finishing early, for items that are built or felled.
public partial class GoodsView
{
    /// <summary>Opens the dialog that offers to finish the work early or to stop it.</summary>
    /// <param name="complete">Called when the player has paid for the remaining time.</param>
    /// <param name="runDown">Animates the countdown running down by the seconds that a video saved.</param>
    /// <param name="restartCountdown">Restarts the countdown after that animation.</param>
    protected async Task OpenCompleteImmediately(Func<Task> complete, Action<int> runDown, Action restartCountdown)
    {
        if (await CreateTopView<CompleteImmediately>(GetDestroyCancellationToken(), Entity) is not { } dialog)
            return;
        dialog.SetStopCallBack(StopWorking);
        dialog.SetCompleteCallBack(complete);
        dialog.ShortenByVideo(runDown, restartCountdown, GetDestroyCancellationToken());
    }

    private async Task StopWorking()
    {
        if (Board.StopFellingOrBuilding(Entity))
            await Refresh();
    }
}
