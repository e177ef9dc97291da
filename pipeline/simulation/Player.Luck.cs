/*
 * Turns a drop's rows into items for Put: the first row sets the number of draws, and weighted
 * chance picks a row for each.
 */
using ContentBuild.Checks;
using XlsxConvert.Auto.ResourcesConf;

namespace ContentBuild.Simulation;

/// <summary>What drops give.</summary>
internal sealed partial class Player
{
    private ResourcesConf_CropsReward_Record Seeds => _game.Rows<ResourcesConf_CropsReward_Record>().First(row => row.Level == Level);

    private ResourcesConf_Npc_Record? NextIslander =>
        _game.Rows<ResourcesConf_Npc_Record>().Where(row => !_islanders.Contains(row.Npc)).MinBy(row => row.Order);

    private void Roll(int drop)
    {
        var rows = _game.Drops[drop].ToList();
        if (rows.Count == 0)
            return;
        for (var draws = _random.Next(rows[0].AmountSmall, rows[0].AmountMax + 1); draws > 0; draws--)
        {
            var weight = _random.Next(rows.Sum(row => row.Probability));
            // The test lowers weight as it walks the rows: with probabilities 30 and 70, a weight
            // of 45 goes to 15, then to -55, which picks the second row.
            var row = rows.First(row => (weight -= row.Probability) < 0);
            Put(row.Item, row.Itemamount);
        }
    }

    /// <summary>Rolls the drops that a list of kind_drop entries has for a kind.</summary>
    private void Roll(string? list, int kind)
    {
        foreach (var entry in CellText.Entries(list ?? "", 2).Where(entry => kind > 0 && entry[0] == kind))
            Roll(entry[1]);
    }
}
