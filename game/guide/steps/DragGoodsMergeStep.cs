using Hotfix.Game.UI.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>Highlights a few cells while a hand shows what to drag where. Ends with the merge.</summary>
public sealed class DragGoodsMergeStep(GuideConf_GuideStep_Record row) : GuideStep(row)
{
    /// <summary>False when the step restricts the player to some cells and they hold too few of the items to merge.</summary>
    private bool CanBeMerged =>
        GuideStepRecord is not { IsBanOtherGrid: not 0, DragGoodsId: > 0 and var goodsId }
        || GuideUtils.ParseCells(GuideStepRecord.MoveFreePoint).Count(cell => GuideBoard.ItemOn(cell)?.GoodsId == goodsId)
            >= MergeDef.MergeCount;

    protected override async Task Run()
    {
        if (!CanBeMerged)
        {
            LogSkipped("its items are not there");
            return;
        }
        GuidePrepare();
        if (SetupFinishCondition() is not { } merge)
            Logger.Error(LogTagDef.Config, "Lesson {0}, step {1} has no condition that ends it", GuideGroupId, GuideStepId);
        else if (await OpenHollowPopup())
        {
            await merge.WaitForStepFinish();
            await ShowResult();
        }
    }

    private async Task<bool> OpenHollowPopup() => await OpenOverlay<GuideHollowPopup>() != null;
}
