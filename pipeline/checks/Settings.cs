using XlsxConvert.Auto.FunctionConf;

namespace ContentBuild.Checks;

/// <summary>Checks the function table. The game reads a missing value as 0, so every id must have a row.</summary>
internal sealed class Settings : ICheck
{
    public const int SpiritVisits = 37;
    public const int EnergyPacks = 45;
    public const int FirstMurmurSpirits = 1007;
    public const int MurmurChest = 1008;

    private const int EnergySeconds = 1;
    private const int FestivalEnergySeconds = 68;
    private const int FestivalSpiritGifts = 67;
    private const int BottleReward = 78;

    private static readonly int[] _ids =
    [
        1,
        3,
        7,
        14,
        15,
        16,
        .. Enumerable.Range(20, 5),
        .. Enumerable.Range(26, 8),
        .. Enumerable.Range(37, 5),
        44,
        45,
        48,
        49,
        .. Enumerable.Range(51, 9),
        .. Enumerable.Range(64, 9),
        .. Enumerable.Range(75, 6),
        82,
        83,
        84,
        85,
        .. Enumerable.Range(1001, 11),
        .. Enumerable.Range(2001, 28),
    ];

    /// <summary>Lower bounds: durations that the game divides by, and a level that must be reached by a level-up.</summary>
    private static readonly (int Id, int Least)[] _leastValues =
    [
        (EnergySeconds, 1),
        (32, 1),
        (44, 1),
        (51, 2),
        (FestivalEnergySeconds, 1),
    ];

    /// <summary>The values that are goods ids: the prize for polishing, the polishing kit and the chest that spirits bring.</summary>
    private static readonly int[] _goodsIds = [1002, 1004, MurmurChest];

    public void Run(GameData game, Report report)
    {
        foreach (int id in _ids)
            report.Require<FunctionConf_Func_Record>(game.Settings.ContainsKey(id), $"the game needs the number {id}");
        foreach (var row in game.Settings.Values)
        {
            report.Require(_ids.Contains(row.Id), row, nameof(row.Id), "the game does not know this number");
            report.Require(IsValue(game, row), row, nameof(row.Val), "that is not what this number can be");
        }
        report.Require<FunctionConf_Func_Record>(
            game.Setting(EnergySeconds) == game.Setting(FestivalEnergySeconds),
            "energy comes back equally fast on all islands (1 and 68)"
        );
    }

    private static bool IsValue(GameData game, FunctionConf_Func_Record row) =>
        row.Id switch
        {
            FestivalSpiritGifts => row.Val.Split('|').All(part => CellText.Ids(part, '|') is [var id] && game.Goods.ContainsKey(id)),
            BottleReward => row.Val.Split('|').All(part => CellText.Ids(part, '_') is [1 or 2, > 0]),
            64 => game.IsMainTask(game.Setting(64)),
            65 => game.Areas.TryGetValue(game.Setting(65), out var area) && area.Scene == GameData.MurmurIsle,
            _ when _goodsIds.Contains(row.Id) => game.Goods.ContainsKey(game.Setting(row.Id)),
            _ => CellText.IsNumber(row.Val) && game.Setting(row.Id) >= _leastValues.FirstOrDefault(value => value.Id == row.Id).Least,
        };
}
