using XlsxConvert.Auto.FogConf;

namespace ContentBuild.Checks;

/// <summary>Checks that the outer areas of Murmur Isle come in order and give enough light to open all centre areas.</summary>
internal sealed class MurmurAreas : ICheck
{
    private const int Centre = 1;
    private const int Outer = 2;

    public void Run(GameData game, Report report)
    {
        var areas = game
            .Areas.Values.Where(area => area.Scene == GameData.MurmurIsle && area.Pay == 0)
            .OrderBy(area => area.Area)
            .ToLookup(area => area.AreaType);
        var closed = areas[Centre].Where(area => area.Stars > 0).ToList();
        report.Require<FogConf_Fog_Record>(
            areas[Outer].Sum(area => (long)area.Magic) >= closed.Count,
            "Murmur Isle has fewer lights (Magic) than closed areas in its centre"
        );
        foreach (var area in closed)
        {
            report.Require(area.LevelLimit == 0, area, nameof(area.LevelLimit), "only light opens the centre");
            report.Require(area.UnlockNpc == 0, area, nameof(area.UnlockNpc), "only light opens the centre");
        }

        int level = 0;
        foreach (var area in areas[Outer])
        {
            report.Require(area.LevelLimit >= level, area, nameof(area.LevelLimit), "outer areas come in the order of their numbers");
            report.Require(
                area.LevelLimit <= game.HighestLevel(GameData.MurmurIsle),
                area,
                nameof(area.LevelLimit),
                "the island never reaches this level"
            );
            level = area.LevelLimit;
        }
    }
}
