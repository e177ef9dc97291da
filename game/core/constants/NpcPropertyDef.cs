namespace Hotfix.Common.Constant;

public static class NpcPropertyDef
{
    /// <summary>Jobs shorter than this many seconds get no bonus.</summary>
    public const byte AttributeMinSecond = 100;

    /// <summary>The text id of each skill's name.</summary>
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
