using Hotfix.Common.Constant;
using XlsxConvert.Auto.OrderConf;

namespace ContentBuild.Checks;

/// <summary>
/// Checks that each dish has ingredients at every level from its first on, and that a tap stores these and nothing else: nothing comes back
/// from the pantry.
/// </summary>
internal sealed class Orders : ICheck
{
    private const int MostIngredients = 3;

    public void Run(GameData game, Report report)
    {
        var ranges = game.Rows<OrderConf_Level_Record>().ToLookup(range => range.Id);
        foreach (var dish in game.Rows<OrderConf_Recipe_Record>())
        {
            report.Require(game.Is(dish.Id, GoodsTypeDef.CookBook), dish, nameof(dish.Id), "these goods are no dish");
            report.Require(dish.Typs is 1 or 2, dish, nameof(dish.Typs), "it is 1 or 2");
            report.Require(dish.ConditionTyps is 1 or 2, dish, nameof(dish.ConditionTyps), "it is 1 or 2, or nobody ever learns the dish");
            report.Require(dish.Probability > 0, dish, nameof(dish.Probability), "nobody would ever order it");
            report.Require(dish.Exhibition != "", dish, nameof(dish.Exhibition), "an order shows what it gives");
            report.Require(dish.Drop > 0, dish, nameof(dish.Drop), "the dish would be empty");
            report.Require(dish.CookTime > 0, dish, nameof(dish.CookTime), "cooking takes time");
            for (int level = dish.ConditionTyps == 1 ? dish.Condition : 1; level <= game.HighestLevel(GameData.MainIsland); level++)
            {
                if (ranges[dish.Id].Count(range => range.LevelMin <= level && level <= range.LevelMax) == 1)
                    continue;
                report.Require(false, dish, nameof(dish.Id), $"OrderConf_Level must have one row for it at level {level}");
                break;
            }
        }

        foreach (var range in ranges.SelectMany(range => range))
        {
            var ingredients = CellText.Entries(range.Material, 2).ToList();
            report.Require(
                ingredients.Count is > 0 and <= MostIngredients,
                range,
                nameof(range.Material),
                $"an order has room for 1 to {MostIngredients} ingredients"
            );
            report.Require(
                ingredients.DistinctBy(entry => entry[0]).Count() == ingredients.Count,
                range,
                nameof(range.Material),
                "an ingredient stands there twice"
            );
            report.Require(
                ingredients.All(entry => entry[1] > 0 && game.Is(entry[0], GoodsTypeDef.Material)),
                range,
                nameof(range.Material),
                "only materials can be stored for cooking"
            );
        }

        var needed = ranges
            .SelectMany(range => range)
            .SelectMany(range => CellText.Entries(range.Material, 2))
            .Select(entry => entry[0])
            .ToHashSet();
        foreach (var material in game.Goods.Values.Where(goods => goods.Kind() == GoodsTypeDef.Material))
        {
            report.Require(
                needed.Contains(material.Id) == (material.Class != ""),
                material,
                nameof(material.Class),
                "a tap stores what some dish needs, and nothing else"
            );
            report.Require(
                needed.Contains(material.Id) || material.ExChange != "",
                material,
                nameof(material.ExChange),
                "no dish needs it, so it has a price"
            );
        }
    }
}
