namespace Hotfix.Common.Constant;

/// <summary>The kind of event that starts a guide action.</summary>
public enum ActionCondition
{
    GetMainTask = 1,
}
