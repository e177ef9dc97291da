using Hotfix.Game.UI.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>Base of the steps that highlight one item with an arrow over it.</summary>
public abstract class GoodsStep(GuideConf_GuideStep_Record row) : GuideStep(row)
{
    protected sealed override async Task Run()
    {
        if (GuideUtils.ParseCell(GuideStepRecord.ArrowTipGrid) is { } cell && !IsWanted(GuideBoard.ItemOn(cell)))
        {
            LogSkipped("its item is not there");
            return;
        }
        GuidePrepare();
        if (WaitGuideClickGoods() is not { } done || !await OpenCollectionGoodsPanel())
            return;
        await done;
        FinishGuideStep(); // show the home page again, since the collected item flies to one of its counters
        await ShowResult();
    }

    private async Task<bool> OpenCollectionGoodsPanel() => await OpenOverlay<GuideCollectGoodsPopup>() != null;

    /// <summary>Between two lessons the player may have put something on the cell that no tap collects.</summary>
    private bool IsWanted(GoodsEntity? item) =>
        item?.Interactive() == true && (GuideStepRecord.DragGoodsId == 0 || GuideStepRecord.DragGoodsId == item.GoodsId);

    /// <summary>
    /// Starts waiting for the player's action. It is called before the overlay opens, so that a quick action is not missed. Null when there
    /// is nothing to wait for.
    /// </summary>
    protected abstract Task? WaitGuideClickGoods();
}
