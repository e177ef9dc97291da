namespace Hotfix.Common.Constant;

/// <summary>The keys in the drop lists that depend on the player's progress.</summary>
public enum DynamicDropType
{
    Tree1 = 101,
    Tree2 = 102,
    Tree3 = 103,
    Box1 = 201,
    Box2 = 202,
    Box3 = 203,
    Package1 = 301,
    Package2 = 302,
    Package3 = 303,
}
