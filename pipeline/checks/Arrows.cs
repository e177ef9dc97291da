using XlsxConvert.Auto.GuideConf;
using XlsxConvert.Auto.HintConf;

namespace ContentBuild.Checks;

/// <summary>Checks the guide arrows and hints, which the game looks up by fixed ids.</summary>
internal sealed class Arrows : ICheck
{
    private const int GoesAway = 2;

    public void Run(GameData game, Report report)
    {
        var arrows = game.Rows<GuideConf_GuideArrowTips_Record>();
        report.Require<GuideConf_GuideArrowTips_Record>(
            arrows.Select(arrow => arrow.Id).Order().SequenceEqual([1, 2, 3, 4, 5]),
            "the arrows are 1 to 5"
        );
        foreach (var arrow in arrows)
        {
            report.Require(arrow.ElementId is >= 1 and <= 4, arrow, nameof(arrow.ElementId), "it is 1 to 4");
            report.Require(arrow.ArrowDirection is >= 1 and <= 4, arrow, nameof(arrow.ArrowDirection), "it is 1 to 4");
            report.Require(
                arrow.Id is not (2 or 3) || arrow.StayType == GoesAway,
                arrow,
                nameof(arrow.StayType),
                "an arrow that stays here would keep the tea shop's packs away for good"
            );
        }

        var hints = game.Rows<HintConf_Hint_Record>();
        report.Require<HintConf_Hint_Record>(
            hints.Select(hint => hint.Id).Order().SequenceEqual([101, 102, 103]),
            "the hints are 101 to 103"
        );
        foreach (var hint in hints)
            report.Require(hint.Type == 1, hint, nameof(hint.Type), "only 1 is ever shown");
    }
}
