/*
 * Names the StepType numbers of guide rows; GuideStepFactory picks the step class by them.
 */
namespace Hotfix.Common.Constant;

/// <summary>The kinds of step.</summary>
public enum GuideTypeDef
{
    DragGoodsToMerge = 1,
    DialogueGuide = 2,
    EnterPlot = 3,
    ButtonClick = 4,
    LockGrid = 5,
    CollectGoods = 6,
    ClickAny = 7,
    ClickGoods = 8,
}
