using Clientproto;
using Google.Protobuf;
using LocalServer;
using XlsxConvert.Auto.ActivityConf;
using XlsxConvert.Auto.FunctionConf;
using XlsxConvert.Auto.PayConf;
using XlsxConvert.Auto.ShopConf;

namespace Tests.Server;

public class TableRulesTests
{
    private readonly Dictionary<string, ReadOnlyMemory<byte>> _files = [];

    [Fact]
    public void Rules_come_from_the_tables()
    {
        Write(
            new PayConf_Pay
            {
                Data =
                {
                    new PayConf_Pay_Record { PayId = 3, Money = 499 },
                },
            }
        );
        Write(
            new PayConf_DiamondShop
            {
                Data =
                {
                    new PayConf_DiamondShop_Record
                    {
                        GiftId = 1,
                        PayId = 3,
                        Price = 1,
                    },
                },
            }
        );
        Write(
            new PayConf_Artisan
            {
                Data =
                {
                    new PayConf_Artisan_Record { GiftId = 2, PayId = 3 },
                },
            }
        );
        Write(
            new PayConf_Gift
            {
                Data =
                {
                    new PayConf_Gift_Record { GiftId = 3, PayId = 3 },
                },
            }
        );
        Write(
            new PayConf_Islands
            {
                Data =
                {
                    new PayConf_Islands_Record { GiftId = 4, PayId = 3 },
                },
            }
        );
        Write(
            new PayConf_DailyGift
            {
                Data =
                {
                    new PayConf_DailyGift_Record { GiftId = 5, PayId = 3 },
                },
            }
        );
        Write(
            new PayConf_CommGift
            {
                Data =
                {
                    new PayConf_CommGift_Record { GiftId = 6, PayId = 3 },
                },
            }
        );
        Write(
            new PayConf_NOADS
            {
                Data =
                {
                    new PayConf_NOADS_Record { GiftId = 7, PayId = 3 },
                },
            }
        );
        Write(
            new FunctionConf_Func
            {
                Data =
                {
                    new FunctionConf_Func_Record { Id = 65, Val = "2102" },
                    new FunctionConf_Func_Record { Id = 23, Val = "14400" },
                },
            }
        );
        Write(
            new ActivityConf_Activity
            {
                Data =
                {
                    new ActivityConf_Activity_Record
                    {
                        Id = 61,
                        Type = 1,
                        Time = 60,
                        ActivityScene = "1_2",
                    },
                    new ActivityConf_Activity_Record
                    {
                        Id = 63,
                        Type = 12,
                        Time = 90,
                        ActivityScene = "1_4",
                    },
                },
            }
        );
        Write(new ShopConf_Shop { Data = { Offer(scene: 1, id: 11, price: 0), Offer(2, 21, 0), Offer(2, 22, 5) } });

        var rules = TableRules.Read(name => _files[name]);

        // Gift ids follow the shop types here.
        Assert.Equal(Enumerable.Range(1, 7).Select(i => new GameRules.Offer((EmShopType)i, i, 499)), rules.Offers);
        Assert.Equal([new(61, 1, 60, 0), new(63, 12, 90, 4)], rules.Activities);
        Assert.Equal(2102, rules.SpiritArea);
        Assert.Equal([new(21, 1, 2101)], rules.SecondIslandGifts);
        Assert.Equal(14400, rules.RestockSeconds);

        static ShopConf_Shop_Record Offer(int scene, int id, int price) =>
            new()
            {
                Scene = scene,
                Id = id,
                ConsumeNum = price,
                Frequency = 1,
                LimitArea = 2101,
            };
    }

    private void Write<T>(T table)
        where T : IMessage<T> => _files[typeof(T).Name + ".dat.pb.bytes"] = table.ToByteArray();
}
