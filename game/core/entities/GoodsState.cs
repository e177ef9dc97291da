namespace Hotfix.Common.Constant;

/// <summary>What the fog makes of an item.</summary>
public enum GoodsState
{
    Normal = 0,
    Locked = 1,
    Unactivated = 2,
}
