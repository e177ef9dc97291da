/*
 * Turns the GuideClickGoods event into a task that GoodsStep awaits after opening its overlay; a
 * tap in between is kept by the completed task.
 */
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>Ends when an item has been tapped.</summary>
public sealed class ClickGoodsStep(GuideConf_GuideStep_Record row) : GoodsStep(row)
{
    private readonly TaskCompletionSource _clickGoodsCompletion = new();

    protected override Task WaitGuideClickGoods()
    {
        Listen(EventIdDef.GuideClickGoods, TryToSetResult);
        return _clickGoodsCompletion.Task.WaitAsync(Token);
    }

    /// <summary>
    /// Further taps are ignored, where SetResult would throw.
    /// </summary>
    private void TryToSetResult(IEvent e) => _clickGoodsCompletion.TrySetResult();
}
