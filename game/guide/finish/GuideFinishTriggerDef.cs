namespace Hotfix.Common.Constant;

/// <summary>What the player has to do on the board to end a step.</summary>
public enum GuideFinishTriggerDef
{
    GoodsMergeSuccess = 1,
    GoodsCollectSuccess = 2,
    GoodsClickSuccess = 3,
}
