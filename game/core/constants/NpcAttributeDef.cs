namespace Hotfix.Common.Constant;

public static class NpcAttributeDef
{
    /// <summary>The text id that describes each attribute. The text has a placeholder for the bonus.</summary>
    public static readonly IReadOnlyDictionary<NpcAttributeType, string> AttributeLocalization = new Dictionary<NpcAttributeType, string>
    {
        [NpcAttributeType.Build] = "ID_PROPERTY_BUILD_DESC",
        [NpcAttributeType.Felling] = "ID_PROPERTY_FELLING_DESC",
        [NpcAttributeType.Plant] = "ID_PROPERTY_PLANT_DESC",
        [NpcAttributeType.Cooking] = "ID_PROPERTY_COOKING_DESC",
        [NpcAttributeType.PremiumCooking] = "ID_PROPERTY_PREMIUM_COOKING_DESC",
        [NpcAttributeType.Combat] = "ID_PROPERTY_COMBAT_DESC",
        [NpcAttributeType.Friend] = "ID_PROPERTY_FRIEND_DESC",
    };
}
