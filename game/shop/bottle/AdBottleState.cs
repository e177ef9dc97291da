namespace Hotfix.Common.Constant;

/// <summary>Whether a bottle floats at the beach.</summary>
public enum AdBottleState
{
    Disable = 0,
    Enable = 1,
}
