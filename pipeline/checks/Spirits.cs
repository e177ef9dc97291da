using XlsxConvert.Auto.ResourcesConf;

namespace ContentBuild.Checks;

/// <summary>Checks that each spirit visit of a day has a row, and that spirits have enough different gifts.</summary>
internal sealed class Spirits : ICheck
{
    private const int Plain = 1;
    private const int WithVideo = 2;
    private const int VideoGifts = 3;

    public void Run(GameData game, Report report)
    {
        var visits = game.Rows<ResourcesConf_Elf_Record>().Select(visit => visit.RefreshTimes).ToHashSet();
        int lastVisit = game.Setting(Settings.SpiritVisits);
        report.Require<ResourcesConf_Elf_Record>(
            Enumerable.Range(1, Math.Max(0, lastVisit)).All(visits.Contains),
            $"the visits of a day are 1 to {lastVisit}"
        );

        var gifts = GameData.ByKey(game.Rows<ResourcesConf_Elfin_Record>(), row => (row.SceneId, row.Type));
        foreach (var island in game.Islands.Values.Where(island => island.Type > 0 && island.Scene != GameData.MurmurIsle))
        {
            foreach (var (type, needed) in new[] { (Plain, 1), (WithVideo, VideoGifts) })
            {
                report.Require(
                    gifts.ContainsKey((island.Scene, type)),
                    island,
                    nameof(island.Scene),
                    $"ResourcesConf_Elfin has no spirits of type {type} for it"
                );
                if (gifts.TryGetValue((island.Scene, type), out var row))
                {
                    report.Require(
                        game.Drops[row.Reward].Select(drop => drop.Item).Distinct().Count() >= needed,
                        row,
                        nameof(row.Reward),
                        $"a spirit of this type brings {needed} different things"
                    );
                }
            }
        }

        RequireMurmurPool(game, report);
    }

    /// <summary>
    /// Spirits of Murmur Isle draw three different goods from the pool that the level has unlocked; the chest is rolled separately.
    /// </summary>
    private static void RequireMurmurPool(GameData game, Report report)
    {
        var levels = game.Rows<ResourcesConf_EIFislands_Record>();
        report.Require<ResourcesConf_EIFislands_Record>(levels.Any(level => level.Grade == 1), "the first level needs a row");
        var pool = levels
            .Where(level => level.Grade <= game.Setting(Settings.FirstMurmurSpirits))
            .SelectMany(level => CellText.Entries(level.Unlock, 2))
            .Where(entry => entry[1] > 0);
        report.Require<ResourcesConf_EIFislands_Record>(
            pool.DistinctBy(entry => entry[0]).Count() >= VideoGifts,
            $"the first spirits must be able to bring {VideoGifts} different things"
        );
        foreach (var level in levels)
        {
            report.Require(
                CellText.Entries(level.Unlock, 2).All(entry => entry[0] != game.Setting(Settings.MurmurChest)),
                level,
                nameof(level.Unlock),
                "the chest has a chance of its own"
            );
        }
    }
}
