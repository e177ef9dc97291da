namespace Hotfix.Common.Constant;

/// <summary>The kinds of condition that end a step.</summary>
public enum GuideFinishDef
{
    Trigger = 1,
}
