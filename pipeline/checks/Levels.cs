using XlsxConvert.Auto.LevelConf;

namespace ContentBuild.Checks;

/// <summary>Checks that each island has a row for every level; the game reads the current one every second.</summary>
internal sealed class Levels : ICheck
{
    public void Run(GameData game, Report report)
    {
        var levels = game.Rows<LevelConf_Level_Record>().ToLookup(level => level.Id);
        foreach (var island in game.Islands.Values)
            report.Require(levels.Contains(island.Scene), island, nameof(island.Scene), "LevelConf_Level has no levels for it");

        foreach (var island in levels)
        {
            int number = 0;
            foreach (var level in island)
            {
                report.Require(level.Level == ++number, level, nameof(level.Level), $"this should be level {number}");
                report.Require(level.Exp > 0, level, nameof(level.Exp), "a level takes some experience");
                report.Require(level.Limit > 0, level, nameof(level.Limit), "there must be room for energy");
            }
            report.Require(
                island.First().LevelMax == number,
                island.First(),
                nameof(LevelConf_Level_Record.LevelMax),
                $"there are {number} levels"
            );
        }
    }
}
