using Clientproto;
using Google.Protobuf;
using XlsxConvert.Auto.ActivityConf;
using XlsxConvert.Auto.FunctionConf;
using XlsxConvert.Auto.PayConf;
using XlsxConvert.Auto.ShopConf;

namespace LocalServer;

/// <summary>Takes the rules out of the compiled tables.</summary>
public static class TableRules
{
    private const int RestockFunction = 23;
    private const int SpiritAreaFunction = 65;
    private const int IslandFestival = 12;

    /// <param name="open">Gives the content of a table's file, by the file's name.</param>
    public static GameRules Read(Func<string, ReadOnlyMemory<byte>> open)
    {
        var money = Rows(PayConf_Pay.Parser).Data.ToDictionary(row => row.PayId, row => row.Money);
        return new GameRules
        {
            Offers =
            [
                .. Rows(PayConf_DiamondShop.Parser).Data.Select(row => Offer(EmShopType.Diamond, row.GiftId, row.PayId)),
                .. Rows(PayConf_Artisan.Parser).Data.Select(row => Offer(EmShopType.Worker, row.GiftId, row.PayId)),
                .. Rows(PayConf_Gift.Parser).Data.Select(row => Offer(EmShopType.Gift, row.GiftId, row.PayId)),
                .. Rows(PayConf_Islands.Parser).Data.Select(row => Offer(EmShopType.Island, row.GiftId, row.PayId)),
                .. Rows(PayConf_DailyGift.Parser).Data.Select(row => Offer(EmShopType.Daily, row.GiftId, row.PayId)),
                .. Rows(PayConf_CommGift.Parser).Data.Select(row => Offer(EmShopType.CommGift, row.GiftId, row.PayId)),
                .. Rows(PayConf_NOADS.Parser).Data.Select(row => Offer(EmShopType.NoAds, row.GiftId, row.PayId)),
            ],
            Activities =
            [
                .. Rows(ActivityConf_Activity.Parser).Data.Select(row => new GameRules.Activity(row.Id, row.Type, row.Time, Island(row))),
            ],
            FollowsCalendar = true,
            SpiritArea = Function(SpiritAreaFunction),
            SecondIslandGifts =
            [
                .. Rows(ShopConf_Shop.Parser)
                    .Data.Where(row => row is { Scene: Islands.Second, ConsumeNum: 0 })
                    .Select(row => new GameRules.ShopGift(row.Id, row.Frequency, row.LimitArea)),
            ],
            RestockSeconds = Function(RestockFunction),
        };

        int Function(int id) => int.Parse(Rows(FunctionConf_Func.Parser).Data.Single(row => row.Id == id).Val);

        T Rows<T>(MessageParser<T> parser)
            where T : IMessage<T> => parser.ParseFrom(open(typeof(T).Name + ".dat.pb.bytes").Span);

        GameRules.Offer Offer(EmShopType shop, int giftId, int payId) => new(shop, giftId, money[payId]);
    }

    /// <summary>Only an island festival owns its island. Other festivals run on permanent islands, which must not be reset.</summary>
    private static int Island(ActivityConf_Activity_Record row) =>
        row.Type == IslandFestival ? row.ActivityScene.Split('_').Select(int.Parse).FirstOrDefault(island => island != Islands.Main) : 0;
}
