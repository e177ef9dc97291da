namespace Hotfix.Common.Constant;

public enum RecipeMaterialType
{
    Locked = 0,
    Normal = 1,
}
