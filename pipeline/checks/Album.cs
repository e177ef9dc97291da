using Hotfix.Common.Constant;
using XlsxConvert.Auto.HandbookConf;

namespace ContentBuild.Checks;

/// <summary>
/// Checks that the album has all that merges and all that a merge makes, except building sites. Each goods is there once at most, in a
/// chain that some island's album shows.
/// </summary>
internal sealed class Album : ICheck
{
    private const int Islanders = 1;
    private const int LastTab = 12;

    public void Run(GameData game, Report report)
    {
        var pages = game.Rows<HandbookConf_Scene_Record>().ToLookup(page => page.Id);
        var seen = new HashSet<int>();
        foreach (var chain in game.Rows<HandbookConf_Handbook_Record>())
        {
            var goods = Goods(chain);
            report.Require(goods.Count > 0, chain, nameof(chain.Prop), "a chain needs goods");
            report.Require(goods.All(seen.Add), chain, nameof(chain.Prop), "some of these goods stand in the album twice");
            report.Require(pages.Contains(chain.Id), chain, nameof(chain.Id), "HandbookConf_Scene shows this chain nowhere");
            if (!pages[chain.Id].Any(page => page.Type == Islanders))
                continue;
            report.Require(
                goods.Count > 0 && game.Islanders.ContainsKey(goods[^1]),
                chain,
                nameof(chain.Prop),
                "the chain of an islander ends with him or her"
            );
            report.Require(
                goods.SkipLast(1).All(id => game.Goods.TryGetValue(id, out var keepsake) && keepsake.ChangeId > 0),
                chain,
                nameof(chain.Prop),
                "keepsakes need a ChangeId for when their islander is home"
            );
        }

        var merged = game.Goods.Values.Where(goods => goods.Merges()).SelectMany(goods => new[] { goods.Id, goods.Nextid }).ToHashSet();
        foreach (var goods in game.Goods.Values.Where(goods => merged.Contains(goods.Id) && goods.Kind() != GoodsTypeDef.GrayBuilding))
            report.Require(seen.Contains(goods.Id), goods, nameof(goods.Id), "HandbookConf_Handbook has no chain with it");
        foreach (var islander in game.Islanders.Values)
            report.Require(seen.Contains(islander.NpcId), islander, nameof(islander.NpcId), "the album does not know this islander");

        foreach (var tab in pages.SelectMany(page => page).GroupBy(page => page.Type))
        {
            report.Require(
                tab.Key is >= 1 and <= LastTab,
                tab.First(),
                nameof(HandbookConf_Scene_Record.Type),
                "the album has no such tab"
            );
            foreach (var page in tab)
                report.Require(page.Name == tab.First().Name, page, nameof(page.Name), "the tab has another name already");
        }
    }

    /// <summary>The goods of a chain, in the order in which they are made.</summary>
    public static List<int> Goods(HandbookConf_Handbook_Record chain) => CellText.Entries(chain.Prop, 2).Select(entry => entry[0]).ToList();
}
