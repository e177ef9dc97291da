using XlsxConvert.Auto.ActivityConf;
using XlsxConvert.Auto.SceneConf;

namespace ContentBuild.Checks;

/// <summary>Checks that each island has the view class for its id and an unlock condition that can be met.</summary>
internal sealed class Islands : ICheck
{
    /// <summary>The travel window shows islands 1 to 4. Island 3, the bay, has no areas and stays closed.</summary>
    private const int Shown = 4;
    private const int ClosedBay = 3;

    public void Run(GameData game, Report report)
    {
        report.Require<SceneConf_Scene_Record>(
            Enumerable.Range(1, Shown).All(game.Islands.ContainsKey),
            $"the travel window needs the islands 1 to {Shown}"
        );
        foreach (var island in game.Islands.Values)
        {
            string view = island.Scene switch
            {
                GameData.MainIsland => "MainScene",
                GameData.MurmurIsle or ClosedBay => "MysteryScene",
                _ => "ActivityScene",
            };
            report.Require(island.Class == view, island, nameof(island.Class), $"island {island.Scene} needs the view class {view}");
            report.Require(Opens(game, island), island, nameof(island.Condition), $"that does not fit an island of type {island.Type}");
        }
    }

    private static bool Opens(GameData game, SceneConf_Scene_Record island) =>
        island.Type switch
        {
            0 => island.Scene == ClosedBay,
            1 => island.Scene != ClosedBay,
            2 => game.Areas.GetValueOrDefault(island.Condition)?.Scene == GameData.MainIsland,
            3 => game.Rows<ActivityConf_Activity_Record>().Any(festival => festival.Type == island.Condition),
            4 => island.Condition > 0 && island.Condition <= game.HighestLevel(GameData.MainIsland),
            _ => false,
        };
}
