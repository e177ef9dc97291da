namespace Hotfix.Common.Constant;

/// <summary>The lock state of an item, which follows from the fog over its cell.</summary>
public enum GoodsState
{
    Normal = 0,
    Locked = 1,
    Unactivated = 2,
}
