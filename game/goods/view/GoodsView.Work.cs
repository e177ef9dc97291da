using GameEngine;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

// Work that takes its time, at items that somebody builds or fells.
public partial class GoodsView
{
    /// <summary>Milliseconds that a countdown takes to run down after a video.</summary>
    private const int TimeReduceDuration = 1000;

    /// <summary>Offers to have it sooner, or to give it up.</summary>
    /// <param name="complete">The player has paid for the rest.</param>
    /// <param name="runDown">Shows how so many seconds leave the countdown.</param>
    /// <param name="goOn">The countdown shows the real time again.</param>
    protected async Task OpenCompleteImmediately(Func<Task> complete, Action<int> runDown, Action goOn)
    {
        if (await CreateTopView<CompleteImmediately>(GetDestroyCancellationToken(), Entity) is not { } dialog)
            return;
        dialog.SetStopCallBack(StopWorking);
        dialog.SetCompleteCallBack(complete);
        dialog.SetPlayAdCallback(async seconds =>
        {
            runDown(seconds);
            _goodsModule.CutTime(Entity, seconds);
            await Wait.Milliseconds(TimeReduceDuration, GetDestroyCancellationToken());
            goOn();
        });
    }

    private async Task StopWorking()
    {
        if (_goodsModule.StopFellingOrBuilding(Entity))
            await Refresh();
    }
}
