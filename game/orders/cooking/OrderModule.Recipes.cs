using XlsxConvert.Auto.OrderConf;

namespace Hotfix.Game.Modules;

// Which recipe is ordered, what it takes and what it gives.
public sealed partial class OrderModule
{
    /// <summary>The lesson that asks to cook the first order.</summary>
    private const int CookingLesson = 5;

    private static MaterialModule Pantry => GetModule<MaterialModule>();

    /// <summary>A recipe for a new order, or 0. Who has yet to learn cooking gets one that the pantry is enough for, if there is any.</summary>
    public int RandomRecipe()
    {
        var (normal, advance) = (GetCreateRecipeIds(RecipeType.Normal), GetCreateRecipeIds(RecipeType.Advance));
        if (!GetModule<GuideModule>().GuideGroupIsComplete(CookingLesson) && normal.FindAll(HasMaterials) is { Count: > 0 } ready)
            return RandomRecipeInRange(ready);
        bool isAdvance = advance.Count > 0 && (normal.Count == 0 || RandomWeightMakeSureRecipeType() == RecipeType.Advance);
        return RandomRecipeInRange(isAdvance ? advance : normal);
    }

    /// <summary>The recipes that could be ordered now, each as often as its weight says.</summary>
    public List<int> GetCreateRecipeIds(RecipeType recipeType) =>
        [
            .. GameTables
                .All<OrderConf_Recipe_Record>()
                .Where(row => row.Typs == (int)recipeType && row.Probability > 0)
                .Where(row => OrderUtils.RecipeIsUnLocked(row.Id) && IsObtainOrderMaterial(row.Id) && !IsMaking(row.Id))
                .SelectMany(row => Enumerable.Repeat(row.Id, row.Probability)),
        ];

    public RecipeType RandomWeightMakeSureRecipeType()
    {
        int normal = FunctionUtils.GetIntValue(FunctionIdDef.NormalRecipeDefaultWeight);
        int advance = FunctionUtils.GetIntValue(FunctionIdDef.AdvanceRecipeDefaultWeight);
        advance += (int)(GetModule<HeroModule>().GetAttributeCount(NpcAttributeType.PremiumCooking)!.AttributeUp / 1000f * advance);
        return RandomUtils.RangeContainsBoundary(0, normal + advance) < advance ? RecipeType.Advance : RecipeType.Normal;
    }

    public int RandomRecipeInRange(IReadOnlyList<int> ids)
    {
        if (ids.Count == 0)
            return 0;
        int index = RandomUtils.Range(0, ids.Count);
        Logger.Info(LogTagDef.View, "随机食谱ID,下标{0},总食谱数量：{1},确定食谱Id：{2}", index, ids.Count, ids[index]);
        return ids[index];
    }

    /// <summary>Whether the player has discovered every material of the recipe.</summary>
    public bool IsObtainOrderMaterial(int recipeId) =>
        ParseRecipeMaterials(recipeId)?.All(material => GetModule<PhotoAlbumModule>().IsMet(material.GoodsId)) ?? false;

    /// <summary>Parses "goods_count". The id of a replaced crop is mapped to its successor.</summary>
    public OrderMaterial? ParseStringGoods(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;
        if (text.Split('_') is not [var goods, var number])
        {
            Logger.Error(LogTagDef.Config, "The material \"{0}\" of a recipe is not of the form goods_count", text);
            return null;
        }
        if (TableNumber.Whole(goods) is not { } goodsId || TableNumber.Whole(number) is not { } count)
            return null;
        return new(Board.NeedChangeIdByCrop(goodsId, out int successor) ? successor : goodsId, count);
    }

    /// <summary>The materials of a recipe at the main island's current level; null when the table has no row for it.</summary>
    public List<OrderMaterial>? ParseRecipeMaterials(int recipeId) =>
        OrderUtils.GetRecipeMaterials(recipeId) is { Length: > 0 } text
            ? [.. text.Split('|').Select(ParseStringGoods).OfType<OrderMaterial>()]
            : null;

    public List<OrderMaterial>? ParseOrderMaterial(int orderId) =>
        GetOrderById(orderId) is { Recipe: > 0 } order ? ParseRecipeMaterials(order.Recipe) : null;

    public bool CheckMaterialIsEnough(int orderId) => GetOrderById(orderId) is { Recipe: > 0 } order && HasMaterials(order.Recipe);

    /// <summary>The materials that are short, with the amounts that are missing.</summary>
    public List<OrderMaterial> GetLackingMaterial(int orderId) =>
        [
            .. (ParseOrderMaterial(orderId) ?? [])
                .Select(material => material with { GoodsNumber = CountMissing(material) })
                .Where(material => material.GoodsNumber > 0),
        ];

    /// <summary>The goods id of the first material that is short, or 0.</summary>
    public int GetNotFullGoods(int orderId) => GetLackingMaterial(orderId).FirstOrDefault()?.GoodsId ?? 0;

    /// <summary>The goods that are shown as the rewards of a dish.</summary>
    public List<int> GetRecipeRewardItems(int recipeId)
    {
        var goodsIds = new List<int>();
        foreach (string piece in OrderUtils.GetRecipeConfig(recipeId)?.Exhibition.Split('|') ?? [])
        {
            if (TableNumber.Truncated(piece) is { } goodsId)
                goodsIds.Add(goodsId);
            else
                Logger.Error(LogTagDef.Config, "Recipe Config Error,Please Check Recipe:{0}", recipeId);
        }
        return goodsIds;
    }

    public List<int> GetRecipeRewardItemsByOrderId(int orderId) =>
        GetOrderById(orderId) is { Recipe: > 0 } order ? GetRecipeRewardItems(order.Recipe) : [];

    private bool HasMaterials(int recipeId) => ParseRecipeMaterials(recipeId)?.All(material => CountMissing(material) <= 0) ?? false;

    private static int CountMissing(OrderMaterial material) => material.GoodsNumber - Pantry.GetCount(material.GoodsId);
}
