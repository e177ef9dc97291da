namespace Hotfix.Common.Constant;

/// <summary>What an offer of the tea shop may wait for.</summary>
public enum UnlockBuyCondition
{
    Area = 1,
}
