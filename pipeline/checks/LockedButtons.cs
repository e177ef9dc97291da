using XlsxConvert.Auto.HandbookConf;
using XlsxConvert.Auto.Uideblocking;

namespace ContentBuild.Checks;

/// <summary>Checks that every locked button has an unlock condition that can be met.</summary>
internal sealed class LockedButtons : ICheck
{
    /// <summary>The locks that the game expects to exist: orders, shop, travel, the closed bay and the drifting bottle.</summary>
    private static readonly int[] _needed = [104, 106, 107, 113, 115];

    public void Run(GameData game, Report report)
    {
        var album = game.Rows<HandbookConf_Handbook_Record>().SelectMany(Album.Goods).ToHashSet();
        var buttons = GameData.ByKey(game.Rows<Uideblocking_Uideblocking_Record>(), button => button.Id);
        foreach (int id in _needed)
            report.Require<Uideblocking_Uideblocking_Record>(buttons.ContainsKey(id), $"the game needs a row {id}");
        foreach (var button in buttons.Values)
        {
            bool opens = button.Type switch
            {
                1 => album.Contains(button.Condition),
                2 => game.Areas.TryGetValue(button.Condition, out var area) && area.Scene == button.Scene,
                3 => game.IsMainTask(button.Condition),
                4 => true,
                _ => false,
            };
            report.Require(opens, button, nameof(button.Condition), "that never opens it");
        }
    }
}
