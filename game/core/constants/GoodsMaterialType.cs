/*
 * Selects an item's material; GoodsDef.GoodsMaterials maps each value to its file.
 */
namespace Hotfix.Common.Constant;

public enum GoodsMaterialType
{
    Normal = 0,
    Locked = 1,
    Unactivated = 2,
    NotBuilt = 3,
}
