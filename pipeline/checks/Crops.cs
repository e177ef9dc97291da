using XlsxConvert.Auto.ResourcesConf;

namespace ContentBuild.Checks;

/// <summary>Checks that a crop is listed after the one it replaces, and that seeds drop at every level.</summary>
internal sealed class Crops : ICheck
{
    public void Run(GameData game, Report report)
    {
        var known = new HashSet<int>();
        foreach (var crop in game.Rows<ResourcesConf_Crops_Record>())
        {
            report.Require(
                crop.ChangeId == 0 || known.Contains(crop.ChangeId),
                crop,
                nameof(crop.ChangeId),
                "the crop that it replaces must come first"
            );
            known.Add(crop.CropsId);
        }

        var levels = game.Rows<ResourcesConf_CropsReward_Record>().Select(row => row.Level).ToHashSet();
        for (int level = 1; level <= game.HighestLevel(GameData.MainIsland); level++)
            report.Require<ResourcesConf_CropsReward_Record>(levels.Contains(level), $"level {level} finds no seeds");
    }
}
