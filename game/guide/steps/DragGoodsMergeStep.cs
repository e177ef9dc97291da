using Hotfix.Game.UI.Guide;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Guide;

/// <summary>All is dark but a few cells, and a hand shows what to drag where. Ends with the merge.</summary>
public sealed class DragGoodsMergeStep(GuideConf_GuideStep_Record row) : GuideStep(row)
{
    /// <summary>Where only some cells are left to the player, enough of the items must lie on them.</summary>
    private bool CanBeMerged =>
        GuideStepRecord is not { IsBanOtherGrid: not 0, DragGoodsId: > 0 and var goodsId }
        || GuideUtils.ParseCells(GuideStepRecord.MoveFreePoint).Count(cell => GuideBoard.ItemOn(cell)?.GoodsId == goodsId)
            >= MergeDef.MergeCount;

    protected override async Task Run()
    {
        if (!CanBeMerged)
        {
            LeaveOut("its items are not there");
            return;
        }
        GuidePrepare();
        if (SetupFinishCondition() is not { } merge)
            Logger.Error(LogTagDef.Config, "Lesson {0}, step {1} has no condition that ends it", GuideGroupId, GuideStepId);
        else if (await OpenOverlay<GuideHollowPopup>() != null)
        {
            await merge.WaitForStepFinish();
            await ShowResult();
        }
    }
}
