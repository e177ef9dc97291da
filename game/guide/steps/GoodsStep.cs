using Hotfix.Game.UI.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>A step in which all is dark but one item, with an arrow over it.</summary>
public abstract class GoodsStep(GuideConf_GuideStep_Record row) : GuideStep(row)
{
    protected sealed override async Task Run()
    {
        if (GuideUtils.ParseCell(GuideStepRecord.ArrowTipGrid) is { } cell && GuideBoard.ItemOn(cell)?.Interactive() != true)
        {
            LeaveOut("its item is not there");
            return;
        }
        GuidePrepare();
        if (WaitForPlayer() is not { } done || await OpenOverlay<GuideCollectGoodsPopup>() == null)
            return;
        await done;
        FinishGuideStep(); // what was taken flies to a counter, which should be seen
        await ShowResult();
    }

    /// <summary>Begins before the overlay opens, so that a quick player is not missed. Null when there is nothing to wait for.</summary>
    protected abstract Task? WaitForPlayer();
}
