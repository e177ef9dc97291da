namespace Hotfix.Common.Constant;

/// <summary>What sets off a guide action.</summary>
public enum ActionCondition
{
    GetMainTask = 1,
}
