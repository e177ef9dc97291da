using XlsxConvert.Auto.PayConf;

namespace ContentBuild.Checks;

/// <summary>Checks that each paid offer has a unique id, a reward and the price of its store product.</summary>
internal sealed class Offers : ICheck
{
    private const int HighestPrice = 3999;

    private static readonly string[] _tables =
    [
        "PayConf_DiamondShop",
        "PayConf_Artisan",
        "PayConf_Gift",
        "PayConf_Islands",
        "PayConf_DailyGift",
        "PayConf_CommGift",
        "PayConf_NOADS",
    ];

    public void Run(GameData game, Report report)
    {
        var prices = GameData.ByKey(game.Rows<PayConf_Pay_Record>(), product => product.PayId);
        var names = new HashSet<string>();
        foreach (var product in prices.Values)
            report.Require(names.Add(product.ProductId), product, nameof(product.ProductId), "the store has another product of this name");

        // A purchase is saved by the offer's id alone, so a second offer with that id would count as bought.
        var numbers = new HashSet<string>();
        foreach (string table in _tables)
        {
            foreach (var (row, number) in game.Column(table, "GiftId"))
                report.Require(numbers.Add(number), row, "GiftId", "another offer has this number");
            foreach (var ((row, price), (_, product)) in game.Column(table, "Price").Zip(game.Column(table, "PayId")))
            {
                int? money = CellText.Ids(product, ' ') is [var id] ? prices.GetValueOrDefault(id)?.Money : null;
                report.Require(price == money?.ToString(), row, "Price", $"the product costs {money}");
                report.Require(money is null or <= HighestPrice, row, "Price", "no offer is that dear");
            }
        }

        var festivalPacks = game.Rows<PayConf_GiftTriggers_Record>()
            .Where(trigger => trigger.Type1 == 8 && trigger.Conditions1 == $"{PackTriggers.PackFestival}")
            .SelectMany(trigger => new[] { trigger.GiftId1, trigger.GiftId2, trigger.GiftId3 })
            .ToHashSet();
        foreach (var pack in game.Rows<PayConf_Gift_Record>())
        {
            report.Require(
                pack.Types_ is 1 or 2 || pack.Types_ == 3 && festivalPacks.Contains(pack.GiftId),
                pack,
                nameof(pack.Types_),
                "packs of kind 3 run out at once unless the server holds a festival for them"
            );
            report.Require(pack.Interface is >= 1 and <= 3, pack, nameof(pack.Interface), "there are windows 1 to 3");
            report.Require(pack.Reward != "", pack, nameof(pack.Reward), "a pack gives something");
        }

        foreach (var island in game.Islands.Values.Where(island => island.Type > 0))
        {
            report.Require(
                game.Rows<PayConf_Artisan_Record>().Count(worker => worker.SceneId == island.Scene) >= 2,
                island,
                nameof(island.Scene),
                "PayConf_Artisan must have two workers for it"
            );
        }
        report.Require<PayConf_NOADS_Record>(game.Rows<PayConf_NOADS_Record>().Count >= 2, "the window shows two offers");
        var pictured = game.Rows<PayConf_Types_Record>().Select(type => type.Types_).Order();
        report.Require<PayConf_Types_Record>(pictured.SequenceEqual([1, 2, 4, 5, 6, 7, 8]), "all rewards but goods need a picture");
    }
}
