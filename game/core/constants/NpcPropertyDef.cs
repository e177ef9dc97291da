namespace Hotfix.Common.Constant;

public static class NpcPropertyDef
{
    /// <summary>Shorter jobs take no bonus.</summary>
    public const byte AttributeMinSecond = 100;

    /// <summary>Text ids.</summary>
    public static readonly IReadOnlyDictionary<int, string> PropertyTitle = new Dictionary<int, string>
    {
        [NpcPropertyType.Build] = "ID_PROPERTY_BUILD",
        [NpcPropertyType.Cooking] = "ID_PROPERTY_COOKING",
        [NpcPropertyType.Felling] = "ID_PROPERTY_FELLING",
        [NpcPropertyType.Plant] = "ID_PROPERTY_PLANT",
        [NpcPropertyType.Combat] = "ID_PROPERTY_COMBAT",
        [NpcPropertyType.Friend] = "ID_PROPERTY_FRIEND",
    };
}
