/*
 * Builds the runnable step for a group and step id: it looks up the table row, casts its StepType
 * to GuideTypeDef and hands the row to the matching step class. A StepType of 4, for example,
 * gives a ButtonClickStep.
 */
namespace Hotfix.Game.Guide;

public static class GuideStepFactory
{
    /// <summary>Logs an error and returns null when the row is missing or of an unknown kind.</summary>
    public static GuideStep? CreateGuideStep(int groupId, int stepId)
    {
        if (GuideUtils.GetGuideStep(groupId, stepId) is not { } row)
            return null;
        // A number outside the enum still casts without an error, so it ends in the discard arm.
        GuideStep? step = (GuideTypeDef)row.StepType switch
        {
            GuideTypeDef.DragGoodsToMerge => new DragGoodsMergeStep(row),
            GuideTypeDef.DialogueGuide => new DialogueStep(row),
            GuideTypeDef.EnterPlot => new EnterPlotStep(row),
            GuideTypeDef.ButtonClick => new ButtonClickStep(row),
            GuideTypeDef.LockGrid => new LockGridStep(row),
            GuideTypeDef.CollectGoods => new CollectionGoodsStep(row),
            GuideTypeDef.ClickAny => new ClickAnyStep(row),
            GuideTypeDef.ClickGoods => new ClickGoodsStep(row),
            _ => null,
        };
        if (step == null)
            Logger.Error(LogTagDef.Game, "引导类型未处理,引导类型：{0},groupId:{1},StepId:{2}", row.StepType, groupId, stepId);
        return step;
    }
}
