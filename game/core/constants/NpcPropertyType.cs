namespace Hotfix.Common.Constant;

/// <summary>Properties of a hero; the tables name the six skills by these numbers, too.</summary>
public static class NpcPropertyType
{
    public const int Id = 98;
    public const int Exp = 99;
    public const int Level = 100;
    public const int Build = 101;
    public const int Cooking = 102;
    public const int Felling = 103;
    public const int Plant = 104;
    public const int Combat = 105;
    public const int Friend = 106;
}
