using XlsxConvert.Auto.PayConf;

namespace ContentBuild.Checks;

/// <summary>Checks that each area for sale has an offer and is not open from the start.</summary>
internal sealed class Islets : ICheck
{
    public void Run(GameData game, Report report)
    {
        var offers = game.Rows<PayConf_Islands_Record>();
        foreach (var offer in offers)
        {
            report.Require(
                game.Areas.TryGetValue(offer.AreaId, out var area) && area.Pay > 0 && area.Scene == offer.SceneId,
                offer,
                nameof(offer.AreaId),
                "this area of the island is not for sale"
            );
        }
        foreach (var area in game.Areas.Values.Where(area => area.Pay > 0))
        {
            report.Require(offers.Any(offer => offer.AreaId == area.Area), area, nameof(area.Pay), "PayConf_Islands has no offer for it");
            report.Require(area.LevelLimit > 0, area, nameof(area.LevelLimit), "without a level it would be open from the start");
        }
    }
}
