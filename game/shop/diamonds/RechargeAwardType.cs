namespace Hotfix.Common.Constant;

/// <summary>What a pack of the diamond shop may hold; the numbers are those of reward texts.</summary>
public enum RechargeAwardType
{
    Diamond = 1,
    Coin = 2,
    Object = 3,
}
