namespace Hotfix.Common.Constant;

/// <summary>The condition that unlocks an offer of the tea shop.</summary>
public enum UnlockBuyCondition
{
    Area = 1,
}
