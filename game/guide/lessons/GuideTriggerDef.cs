namespace Hotfix.Common.Constant;

/// <summary>What starts a lesson.</summary>
public enum GuideTriggerDef
{
    None = 0,
    GetNewMainTask = 1,
    CompleteGuideGroup = 2,
    UnLockArea = 3,
    AfterEnterScene = 4,

    /// <summary>Any islander's order, which must still be there when the lesson runs.</summary>
    PlaceOrder = 5,
}
