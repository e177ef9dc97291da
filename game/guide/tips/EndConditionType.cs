namespace Hotfix.Common.Constant;

/// <summary>What ends a hint.</summary>
public enum EndConditionType
{
    AreaUnLock = 1,
}
