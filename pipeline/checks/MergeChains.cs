using Hotfix.Common.Constant;
using XlsxConvert.Auto.ActivityConf;
using XlsxConvert.Auto.FogConf;
using XlsxConvert.Auto.RewardConf;
using XlsxConvert.Auto.ShopConf;

namespace ContentBuild.Checks;

/// <summary>Checks that merge chains begin somewhere and have no gaps or cycles, and that no item turns into a larger one.</summary>
internal sealed class MergeChains : ICheck
{
    public void Run(GameData game, Report report)
    {
        var given = game
            .Goods.Values.SelectMany(goods => new[] { goods.Nextid, goods.RemoveId, goods.ChangeId })
            .Concat(game.Rows<RewardConf_Reward_Record>().Select(drop => drop.Item))
            .Concat(game.Rows<FogConf_Tile_Record>().Select(cell => cell.InitialItem))
            .Concat(game.Rows<ShopConf_Shop_Record>().Select(offer => offer.RewardItem))
            .Concat(game.Rows<ActivityConf_Award_Record>().SelectMany(step => new[] { step.Award, step.PayAward }))
            .Concat(Rewards.GoodsIn(game))
            .ToHashSet();
        foreach (var goods in game.Goods.Values)
        {
            report.Require(goods.Compoes is 0 or 1, goods, nameof(goods.Compoes), "1 is for what merges, 0 for all else");
            report.Require(
                goods.Merges() || goods.Nextid == 0 || goods.ClickTips == 0,
                goods,
                nameof(goods.ClickTips),
                "what cannot be merged has no merge tip"
            );
            var next = game.Goods.GetValueOrDefault(goods.Nextid);
            if (goods.Merges())
            {
                report.Require(given.Contains(goods.Id), goods, nameof(goods.Id), "no drop, area or shop gives it");
                report.Require(next != null, goods, nameof(goods.Nextid), "a merge must give something");
                report.Require(goods.Size == 1, goods, nameof(goods.Size), "only small items can be merged");
                report.Require(next == null || next.Size == 1, goods, nameof(goods.Nextid), "a merge has no room for something that large");
                report.Require(Ends(game, goods.Id), goods, nameof(goods.Nextid), "the chain comes back to where it was");
            }

            if (
                goods.Kind()
                is GoodsTypeDef.FruitTrees
                    or GoodsTypeDef.GrayBuilding
                    or GoodsTypeDef.MineralResBuilding
                    or GoodsTypeDef.Foundation
            )
            {
                report.Require(
                    next == null || next.Size <= goods.Size,
                    goods,
                    nameof(goods.Nextid),
                    "there is no room for something larger"
                );
            }
            if (game.Goods.TryGetValue(goods.RemoveId, out var rest))
                report.Require(rest.Size <= goods.Size, goods, nameof(goods.RemoveId), "there is no room for something larger");
        }
    }

    private static bool Ends(GameData game, int id)
    {
        var seen = new HashSet<int>();
        while (game.Goods.TryGetValue(id, out var goods) && goods.Merges())
        {
            if (!seen.Add(id))
                return false;
            id = goods.Nextid;
        }
        return true;
    }
}
