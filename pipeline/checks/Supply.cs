using Hotfix.Common.Constant;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.ResourcesConf;

namespace ContentBuild.Checks;

/// <summary>What a board can give again and again, once some goods stand on it that never run out.</summary>
internal sealed class Supply(GameData game)
{
    private readonly ILookup<int, ResourcesConf_Mine_Record> _mines = game.Rows<ResourcesConf_Mine_Record>().ToLookup(row => row.MineId);

    private readonly Dictionary<int, ResourcesConf_CropsReward_Record> _seeds = GameData.ByKey(
        game.Rows<ResourcesConf_CropsReward_Record>(),
        row => row.Level
    );

    private readonly List<ResourcesConf_Npc_Record> _islanders = game.Rows<ResourcesConf_Npc_Record>().OrderBy(row => row.Order).ToList();

    /// <param name="sources">What stands on the board.</param>
    /// <param name="level">Of the island: it decides which seeds are found.</param>
    /// <param name="home">The islanders who are home already: the next one decides which keepsakes are found.</param>
    public HashSet<int> From(IEnumerable<int> sources, int level, IReadOnlySet<int> home)
    {
        var found = new Found(_seeds.GetValueOrDefault(level), _islanders.Find(row => !home.Contains(row.Npc)));
        var all = new HashSet<int>();
        var next = new Queue<int>(sources);
        while (next.TryDequeue(out var id))
        {
            if (!game.Goods.TryGetValue(id, out var goods) || !all.Add(id))
                continue;
            foreach (var given in Gives(goods, found))
                next.Enqueue(given);
        }
        return all;
    }

    private IEnumerable<int> Gives(GoodsConf_Goods_Record goods, Found found)
    {
        var becomes =
            goods.Merges() || goods.Kind() is GoodsTypeDef.FruitTrees or GoodsTypeDef.GrayBuilding or GoodsTypeDef.MineralResBuilding
                ? goods.Nextid
                : 0;
        return goods.Kind() switch
        {
            GoodsTypeDef.Ore => [becomes, goods.RemoveId, .. _mines[goods.Id].SelectMany(Digging)],
            GoodsTypeDef.FruitTrees => [becomes, .. CellText.Ids(goods.HarvestDrop, '_').SelectMany(Drop)],
            GoodsTypeDef.ResourcesTree => [becomes, goods.RemoveId, .. game.Rounds(goods).SelectMany(round => Felling(round, found))],
            GoodsTypeDef.TreasureBox or GoodsTypeDef.SeedsPackage => [becomes, .. Opening(goods, found)],
            _ => [becomes],
        };
    }

    private IEnumerable<int> Digging(ResourcesConf_Mine_Record stage) => Drop(stage.Reward).Concat(Drop(stage.LastReward));

    private IEnumerable<int> Felling(ResourcesConf_ResourceTree_Record round, Found found) =>
        [
            .. Drop(round.Reward),
            .. Drop(round.MoneyReward),
            .. Drops(found.Seeds?.TreesReward, round.CropsReward),
            .. Drops(found.Islander?.TreesReward, round.HeroReward),
        ];

    private IEnumerable<int> Opening(GoodsConf_Goods_Record goods, Found found)
    {
        if (!game.Boxes.TryGetValue(goods.Id, out var box))
            return [];
        var seeds = goods.Kind() == GoodsTypeDef.TreasureBox ? found.Seeds?.BoxReward : found.Seeds?.CropsReward;
        return
        [
            .. Drop(box.Reward),
            .. Drop(box.MoneyReward),
            .. Drops(seeds, box.CropsReward),
            .. Drops(found.Islander?.BoxReward, box.HeroReward),
        ];
    }

    private IEnumerable<int> Drop(int id) => game.Drops[id].Where(row => row.Probability > 0).Select(row => row.Item);

    /// <summary>The drops that a list of kind_drop entries has for a kind.</summary>
    private IEnumerable<int> Drops(string? list, int kind) =>
        CellText.Entries(list ?? "", 2).Where(entry => kind > 0 && entry[0] == kind).SelectMany(entry => Drop(entry[1]));

    /// <summary>Rows that say what trees and boxes hold besides their own things.</summary>
    private readonly record struct Found(ResourcesConf_CropsReward_Record? Seeds, ResourcesConf_Npc_Record? Islander);
}
