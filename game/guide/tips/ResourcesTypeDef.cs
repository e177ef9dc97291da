namespace Hotfix.Common.Constant;

/// <summary>What hints point at; rows of the hint table.</summary>
public static class ResourcesTypeDef
{
    public const int Star = 101;
    public const int ResourcesTree = 102;
    public const int TreasureBox = 103;
}
