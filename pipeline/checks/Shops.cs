using Hotfix.Common.Constant;
using XlsxConvert.Auto.HandbookConf;
using XlsxConvert.Auto.ShopConf;

namespace ContentBuild.Checks;

/// <summary>Checks that every shop offer can be unlocked and bought.</summary>
internal sealed class Shops : ICheck
{
    private const int Coins = 1;

    public void Run(GameData game, Report report)
    {
        var pages = game.Rows<HandbookConf_Scene_Record>();
        foreach (var offer in game.Rows<ShopConf_Shop_Record>())
        {
            report.Require(offer.Type is >= 1 and <= 5, offer, nameof(offer.Type), "the shop has no such page");
            report.Require(offer.ConsumeType is >= 1 and <= 5, offer, nameof(offer.ConsumeType), "it is 1 to 5");
            report.Require(offer.Amount > 0, offer, nameof(offer.Amount), "that is nothing");
            report.Require(
                game.Areas.TryGetValue(offer.LimitArea, out var area) && area.Scene == offer.Scene,
                offer,
                nameof(offer.LimitArea),
                "an offer stays locked until an area of its island is open"
            );
            if (offer.Type == Coins)
            {
                report.Require(offer.ConsumeNum > 0, offer, nameof(offer.ConsumeNum), "coins could be had without end");
                continue;
            }

            report.Require(offer.Frequency > 0, offer, nameof(offer.Frequency), "it would always be sold out");
            report.Require(
                offer.Refresh > 0 ? pages.Any(page => page.Type == offer.Refresh) : offer.RewardItem > 0,
                offer,
                nameof(offer.RewardItem),
                "there is nothing to buy"
            );
            bool isGift = offer.ConsumeNum < 1 || offer.Guide > 0;
            bool isBox = game.Is(offer.RewardItem, GoodsTypeDef.TreasureBox) || game.Is(offer.RewardItem, GoodsTypeDef.SeedsPackage);
            report.Require(
                (!isGift && !isBox) || game.Boxes.ContainsKey(offer.RewardItem),
                offer,
                nameof(offer.RewardItem),
                "the preview of gifts and boxes needs a row in ResourcesConf_Box"
            );
        }
    }
}
