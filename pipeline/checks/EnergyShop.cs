using XlsxConvert.Auto.SceneConf;
using XlsxConvert.Auto.SpiritConf;

namespace ContentBuild.Checks;

/// <summary>Checks that the tea shop of the main island and of each festival island has its offers, prices and prizes.</summary>
internal sealed class EnergyShop : ICheck
{
    private const int ScratchCard = 1;
    private const int SecondPack = 2;
    private const int Pack = 3;

    public void Run(GameData game, Report report)
    {
        var offers = game.Rows<SpiritConf_Name_Record>().Select(offer => (offer.Scene, offer.Number)).ToHashSet();
        foreach (var island in game.Islands.Values.Where(HasShop))
        {
            int[] needed = island.Scene == GameData.MainIsland ? [ScratchCard, SecondPack, Pack] : [SecondPack, Pack];
            report.Require(
                needed.All(number => offers.Contains((island.Scene, number))),
                island,
                nameof(island.Scene),
                "SpiritConf_Name lacks an offer of its tea shop"
            );
        }

        foreach (var offer in game.Rows<SpiritConf_Name_Record>())
        {
            bool opens = offer.UnLockCondition != 1 || game.Areas.GetValueOrDefault(offer.ConditionValue)?.Scene == offer.Scene;
            report.Require(opens, offer, nameof(offer.ConditionValue), "the island has no such area");
        }

        var packs = game.Rows<SpiritConf_Spirit_Record>().Select(pack => pack.Number).ToList();
        int last = game.Setting(Settings.EnergyPacks);
        report.Require<SpiritConf_Spirit_Record>(
            packs.Count == last + 1L && packs.SequenceEqual(Enumerable.Range(0, packs.Count)),
            $"the packs are 0 to {last}"
        );
        report.Require<SpiritConf_Lottery_Record>(
            game.Rows<SpiritConf_Lottery_Record>().Any(prize => prize.Chance > 0),
            "no prize of the scratch card has a chance"
        );
    }

    private static bool HasShop(SceneConf_Scene_Record island) => island.Scene is GameData.MainIsland or > 3;
}
