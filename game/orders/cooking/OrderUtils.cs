using Hotfix.Game.Modules;
using XlsxConvert.Auto.NpcConf;
using XlsxConvert.Auto.OrderConf;

namespace Hotfix.Common.Utils;

/// <summary>The tables of recipes and order slots.</summary>
public static class OrderUtils
{
    /// <summary>Attributes count in thousandths, so this much of <see cref="NpcAttributeType.CookingCount"/> is one order slot.</summary>
    public const int AttributePerSlot = 1000;

    private static HeroModule Heroes => HotfixApp.GetModule<HeroModule>();

    private static int MainIslandLevel =>
        HotfixApp.GetModule<SceneModule>().GetScene(SceneDef.MainSceneId)?.GetIntProperty(ScenePropertyType.Level) ?? 1;

    public static OrderConf_Recipe_Record? GetRecipeConfig(int recipeId) =>
        GameTables.Reader.TryGetRecord<OrderConf_Recipe_Record>("Id", recipeId, out var row) ? row : null;

    /// <summary>Whether the recipe is unlocked by the team's cooking level rather than the island's level.</summary>
    public static bool IsAdvanceRecipe(int recipeId) => GetRecipeConfig(recipeId)?.ConditionTyps == (int)RecipeConditionType.CookingLevel;

    public static bool RecipeIsUnLocked(int recipeId) =>
        GetRecipeConfig(recipeId) is { } row
        && (RecipeConditionType)row.ConditionTyps switch
        {
            RecipeConditionType.SceneLevel => MainIslandLevel >= row.Condition,
            RecipeConditionType.CookingLevel => Heroes.GetPropertyCount(NpcPropertyType.Cooking)!.Level >= row.Condition,
            _ => false,
        };

    public static int CalcDefaultOrderLimitCount() => FunctionUtils.GetIntValue(FunctionIdDef.OrderMaxNumber);

    public static int CalcCookingLevelAddLimitCount() =>
        Heroes.GetAttributeCount(NpcAttributeType.CookingCount)!.AttributeUp / AttributePerSlot;

    /// <summary>How many orders may stand at once.</summary>
    public static int CalcOrderLimitCount() => CalcDefaultOrderLimitCount() + CalcCookingLevelAddLimitCount();

    public static NpcConf_Attribute_Record? GetAttributeLevelConfig(int propertyType, int level) =>
        GameTables.Reader.TryGetRecord<NpcConf_Attribute_Record>("AttributeId", propertyType, "Level", level, out var row) ? row : null;

    public static List<OrderConf_Recipe_Record> ParseAllLevelChangedAddNewRecipes(RecipeConditionType type) =>
        GameTables.All<OrderConf_Recipe_Record>().FindAll(row => row.ConditionTyps == (int)type);

    /// <summary>The ids of the recipes that a change from one level to another unlocks.</summary>
    public static List<int> ParseLevelChangedAddNewRecipes(RecipeConditionType type, int oldLevel, int newLevel) =>
        [
            .. ParseAllLevelChangedAddNewRecipes(type)
                .Where(row => oldLevel < row.Condition && row.Condition <= newLevel)
                .Select(row => row.Id),
        ];

    /// <summary>The welcome task after which an islander takes orders, or 0.</summary>
    public static int GetNpcCookingTask(int npcId) =>
        GameTables.Reader.TryGetRecord<NpcConf_Npc_Record>("NpcId", npcId, out var row) ? row.TaskId : 0;

    /// <summary>What a recipe takes at the main island's present level, as "goods_count|goods_count"; empty when no row covers the level.</summary>
    public static string GetRecipeMaterials(int recipeId)
    {
        var rows = new List<OrderConf_Level_Record>();
        GameTables.Reader.TraverseRecords<OrderConf_Level_Record>("Id", recipeId, rows.Add);
        int level = MainIslandLevel;
        return rows.Find(row => row.LevelMin <= level && level <= row.LevelMax)?.Material ?? "";
    }
}
