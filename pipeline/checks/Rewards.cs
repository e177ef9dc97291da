namespace ContentBuild.Checks;

/// <summary>Checks reward texts: kind_number_goods entries joined by "|". The third number is 0 unless the kind is goods.</summary>
internal sealed class Rewards : ICheck
{
    private const int Goods = 3;
    private const int Energy = 4;
    private const int HighTicket = 8;

    /// <summary>The reward columns, each with the highest reward kind that the game grants from it.</summary>
    private static readonly (string Table, string Column, int HighestKind)[] _columns =
    [
        ("GoodsConf_Goods", "ExChange", HighTicket),
        ("PayConf_CommGift", "Reward", Energy),
        ("PayConf_DailyGift", "Reward", Energy),
        ("PayConf_DiamondShop", "Reward", Energy),
        ("PayConf_Gift", "Reward", Energy),
        ("TaskConf_task", "Reward", HighTicket),
        ("ViceIsland_Hallproduce", "Reward", HighTicket),
        ("ViceIsland_ThemeTaskAward", "Award", Energy),
        ("ViceIsland_TitleActivation", "ActivationReward", Energy),
    ];

    /// <summary>The columns that hold a single reward of goods.</summary>
    private static readonly (string Table, string Column)[] _goodsColumns = [("AdCon_Advertise", "Reward"), ("TaskConf_day", "Prop")];

    /// <summary>All goods that these columns give.</summary>
    public static IEnumerable<int> GoodsIn(GameData game) =>
        _columns
            .Select(column => (column.Table, column.Column))
            .Concat(_goodsColumns)
            .SelectMany(column => game.Column(column.Table, column.Column))
            .SelectMany(cell => CellText.Entries(cell.Text, 3))
            .Where(reward => reward[0] == Goods)
            .Select(reward => reward[2]);

    public void Run(GameData game, Report report)
    {
        foreach (var (table, column, highest) in _columns)
        {
            foreach (var (row, text) in game.Column(table, column))
            {
                report.Require(
                    text == "" || text.Split('|').All(entry => IsReward(game, entry, 1, highest)),
                    row,
                    column,
                    "kind_number_goods is wanted, of a kind that can be given here"
                );
            }
        }

        foreach (var (table, column) in _goodsColumns)
        {
            foreach (var (row, text) in game.Column(table, column))
                report.Require(IsReward(game, text, Goods, Goods), row, column, "3_number_goods is wanted");
        }
    }

    private static bool IsReward(GameData game, string entry, int lowestKind, int highestKind)
    {
        string[] parts = entry.Split('_');
        var numbers = CellText.Ids(entry, '_');
        return parts.Length == 3
            && numbers.Count == 3
            && numbers[0] >= lowestKind
            && numbers[0] <= highestKind
            && numbers[1] > 0
            && (numbers[0] == Goods ? game.Goods.ContainsKey(numbers[2]) : numbers[2] == 0);
    }
}
