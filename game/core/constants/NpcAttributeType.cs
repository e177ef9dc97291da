namespace Hotfix.Common.Constant;

/// <summary>The bonuses that the combined skills of all heroes give.</summary>
public enum NpcAttributeType
{
    Build = 1,
    Felling = 2,
    Plant = 3,
    Cooking = 4,
    PremiumCooking = 5,
    CookingCount = 6,
    Combat = 7,
    Friend = 8,
}
