using Hotfix.Common.Constant;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.ResourcesConf;

namespace ContentBuild.Checks;

/// <summary>Computes the goods that a board can produce without limit from its inexhaustible sources.</summary>
internal sealed class Supply(GameData game)
{
    private readonly ILookup<int, ResourcesConf_Mine_Record> _mines = game.Rows<ResourcesConf_Mine_Record>().ToLookup(row => row.MineId);

    private readonly Dictionary<int, ResourcesConf_CropsReward_Record> _seeds = GameData.ByKey(
        game.Rows<ResourcesConf_CropsReward_Record>(),
        row => row.Level
    );

    private readonly List<ResourcesConf_Npc_Record> _islanders = game.Rows<ResourcesConf_Npc_Record>().OrderBy(row => row.Order).ToList();

    /// <summary>Boxes and bags are not merged, because a player may open each at once.</summary>
    /// <param name="sources">The goods ids of the sources.</param>
    /// <param name="level">The island's level, which decides the seeds that drop.</param>
    /// <param name="home">The islanders who are home; the next one decides the keepsakes that drop.</param>
    public HashSet<int> From(IEnumerable<int> sources, int level, IReadOnlySet<int> home)
    {
        var extras = new ExtraDrops(_seeds.GetValueOrDefault(level), _islanders.Find(row => !home.Contains(row.Npc)));
        var all = new HashSet<int>();
        var next = new Queue<int>(sources);
        while (next.TryDequeue(out int id))
        {
            if (!game.Goods.TryGetValue(id, out var goods) || !all.Add(id))
                continue;
            foreach (int given in Gives(goods, extras))
                next.Enqueue(given);
        }
        return all;
    }

    private IEnumerable<int> Gives(GoodsConf_Goods_Record goods, ExtraDrops extras)
    {
        int becomes =
            goods.Merges() || goods.Kind() is GoodsTypeDef.FruitTrees or GoodsTypeDef.GrayBuilding or GoodsTypeDef.MineralResBuilding
                ? goods.Nextid
                : 0;
        return goods.Kind() switch
        {
            GoodsTypeDef.Ore => [becomes, goods.RemoveId, .. _mines[goods.Id].SelectMany(Digging)],
            GoodsTypeDef.FruitTrees => [becomes, .. CellText.Ids(goods.HarvestDrop, '_').SelectMany(Drop)],
            GoodsTypeDef.ResourcesTree => [becomes, goods.RemoveId, .. game.Rounds(goods).SelectMany(round => Felling(round, extras))],
            GoodsTypeDef.TreasureBox or GoodsTypeDef.SeedsPackage => Opening(goods, extras),
            _ => [becomes],
        };
    }

    private IEnumerable<int> Digging(ResourcesConf_Mine_Record stage) => Drop(stage.Reward).Concat(Drop(stage.LastReward));

    private IEnumerable<int> Felling(ResourcesConf_ResourceTree_Record round, ExtraDrops extras) =>
        [
            .. Drop(round.Reward),
            .. Drop(round.MoneyReward),
            .. Drops(extras.Seeds?.TreesReward, round.CropsReward),
            .. Drops(extras.Islander?.TreesReward, round.HeroReward),
        ];

    private IEnumerable<int> Opening(GoodsConf_Goods_Record goods, ExtraDrops extras)
    {
        if (!game.Boxes.TryGetValue(goods.Id, out var box))
            return [];
        string? seeds = goods.Kind() == GoodsTypeDef.TreasureBox ? extras.Seeds?.BoxReward : extras.Seeds?.CropsReward;
        return
        [
            .. Drop(box.Reward),
            .. Drop(box.MoneyReward),
            .. Drops(seeds, box.CropsReward),
            .. Drops(extras.Islander?.BoxReward, box.HeroReward),
        ];
    }

    private IEnumerable<int> Drop(int id) => game.Drops[id].Where(row => row.Probability > 0).Select(row => row.Item);

    /// <summary>The drops that a list of kind_drop entries has for a kind.</summary>
    private IEnumerable<int> Drops(string? list, int kind) =>
        CellText.Entries(list ?? "", 2).Where(entry => kind > 0 && entry[0] == kind).SelectMany(entry => Drop(entry[1]));

    /// <summary>The rows for the seeds and keepsakes that trees and boxes drop besides their own rewards.</summary>
    private readonly record struct ExtraDrops(ResourcesConf_CropsReward_Record? Seeds, ResourcesConf_Npc_Record? Islander);
}
