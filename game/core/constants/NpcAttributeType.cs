namespace Hotfix.Common.Constant;

/// <summary>What the skills of all heroes together improve.</summary>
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
