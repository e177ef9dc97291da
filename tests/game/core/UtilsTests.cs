/*
 * Checks the static helpers that turn stored numbers, texts and table rows into what the game
 * shows and charges: times, prices, rewards, video limits, purchases and curves. Where a helper
 * reads a table, the test first builds a TestGame with only the rows it needs, then calls the
 * helper without passing that game. The game therefore has to exist before the call and stay
 * undisposed until the last one. The remaining tests are plain calls with literal results.
 */
using System.Numerics;
using Clientproto;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Tests.Framework;
using XlsxConvert.Auto.AdCon;
using XlsxConvert.Auto.FunctionConf;
using XlsxConvert.Auto.LevelConf;
using XlsxConvert.Auto.PayConf;
using XlsxConvert.Auto.ResourcesConf;

namespace Tests.Game.Core;

public class UtilsTests
{
    private const long Start = TestGame.StartTime;

    [Fact]
    public void Writes_times()
    {
        // Hours appear from 3600 seconds on. 90061 seconds are one day, one hour, one minute and
        // one second, and this format drops the day.
        Assert.Equal(
            ["00:00", "59:59", "01:00:00", "01:01:01"],
            new long[] { 0, 3599, 3600, 90061 }.Select(TimeFormatUtils.TimeStampFormat)
        );
        // A custom format can show the day that the default leaves out, while the common format
        // counts it into the hours: 24 + 1 = 25.
        Assert.Equal("1.01:01", TimeFormatUtils.TimeStampFormat(90061, @"d\.hh\:mm"));
        Assert.Equal("25:01:01", TimeFormatUtils.TimeStampFormatCommon(90061));

        // DateTime equality compares ticks and not the kind, so the round trip proves the moment
        // but not that the result is still marked as UTC.
        var date = new DateTime(2023, 7, 1, 0, 0, 0, DateTimeKind.Utc);
        Assert.Equal(date, DateTimeUtils.TimeStampToDateTimeUtc(DateTimeUtils.DateTimeToTimeStamp(date)));
    }

    /// <summary>
    /// Halves go to the even neighbour, so 2.5 gives 2 and 3.5 gives 4. Blanks around the number
    /// and exponents are accepted. Text that is no number gives 0, as does a game built without the
    /// row.
    /// </summary>
    [Theory]
    [InlineData("2.5", 2)]
    [InlineData("3.5", 4)]
    [InlineData(" 7 ", 7)]
    [InlineData("1e3", 1000)]
    [InlineData("1|2", 0)]
    [InlineData(null, 0)]
    public void Reads_the_numbers_that_tune_the_game(string? text, int value)
    {
        using var game = new TestGame(
            text == null ? null : new TestContent().Table<FunctionConf_Func_Record>(new FunctionConf_Func_Record { Id = 5, Val = text })
        );
        using var log = new LogRecorder();
        Assert.Equal(value, FunctionUtils.GetIntValue(5));
    }

    [Fact]
    public void Waiting_has_its_price()
    {
        using var game = new TestGame(
            new TestContent().Table<FunctionConf_Func_Record>(
                new FunctionConf_Func_Record { Id = FunctionIdDef.BuildFreelyTime, Val = "14" }
            )
        );
        // 14 seconds, the configured free time, cost nothing, and the 15th second costs the first
        // diamond. The price per second falls with length: an hour costs 38, but a day costs 625
        // instead of 24 times 38, which would be 912.
        Assert.Equal(
            [0, 1, 1, 2, 3, 9, 38, 625],
            new long[] { 14, 15, 59, 60, 120, 600, 3600, 86400 }.Select(GoodsUtils.ExchangeTimeToDiamond)
        );
    }

    [Fact]
    public void Reads_lists_and_cells()
    {
        // Entries between underscores are compared whole, so "13" does not contain 3. An entry
        // that is no number does not spoil the others, and an empty list does not contain even
        // scene 0.
        Assert.Equal(
            [true, false, true, false],
            new[] { ("1_3_5", 3), ("13", 3), ("x_3", 3), ("", 0) }.Select(pair => SceneUtils.CheckSceneIdIn(pair.Item1, pair.Item2))
        );
        Assert.Equal("3_-2", GoodsUtils.CombinePositionToServerFormat(new(3, -2)));
        Assert.True(GoodsUtils.ParsePositionFromServerFormat("3_-2", out int x, out int y));
        Assert.Equal((3, -2), (x, y));
        using var log = new LogRecorder();
        // The second call runs only if the first returns false, so a pass means that both were
        // refused, and it fixes the order of the two log lines below.
        Assert.False(
            GoodsUtils.ParsePositionFromServerFormat("3", out _, out _) || GoodsUtils.ParsePositionFromServerFormat("3_y", out _, out _)
        );
        Assert.Equal(
            [
                "Error Game: Invalid pos format from server: 3",
                "Error Game: Parse pos data from server failed: 3_y, exception: not an integer",
            ],
            log.Lines
        );
    }

    [Fact]
    public void Adds_up_what_new_levels_give()
    {
        using var game = new TestGame(
            new TestContent().Table<LevelConf_Level_Record>(
                new()
                {
                    Id = 1,
                    Level = 2,
                    Coin = 100,
                },
                new()
                {
                    Id = 1,
                    Level = 3,
                    Coin = 10,
                    Energy = 5,
                },
                new()
                {
                    Id = 1,
                    Level = 4,
                    Diamond = 9,
                }
            )
        );
        // Levels 2 and 3 are added up: 100 + 10 coins become 110 gold, and 5 energy becomes power.
        // Level 4 lies beyond the range, so its diamonds stay out, and a resource that was not
        // given gets no entry at all.
        Assert.Equal(
            new Dictionary<ResourceType, int> { [ResourceType.Gold] = 110, [ResourceType.Power] = 5 },
            LevelUtils.GetUpgradeReward(1, 3, 1)
        );
    }

    [Fact]
    public void A_mine_works_on_the_star_after_those_that_it_has()
    {
        using var game = new TestGame(
            new TestContent().Table(
                from star in Enumerable.Range(1, 2)
                from stage in Enumerable.Range(1, 3)
                select new ResourcesConf_Mine_Record
                {
                    MineId = 7,
                    StarLevel = star,
                    Starstage = stage,
                }
            )
        );
        // With 0 stars the mine works on star 1, with 1 on star 2, each at the stage asked for.
        // With 2 stars there is no third to work on, so the last stage of the last star comes back
        // instead of stage 2.
        Assert.Equal(
            [(1, 2), (2, 2), (2, 3)],
            Enumerable
                .Range(0, 3)
                .Select(stars => GoodsUtils.GetMineralStarRecode(7, stars, 2)!)
                .Select(row => (row.StarLevel, row.Starstage))
        );
        Assert.Equal(
            (1, 3),
            (GoodsUtils.GetMineralCurrentLevelMaxStage(7, 0)!.StarLevel, GoodsUtils.GetMineralCurrentLevelMaxStage(7, 0)!.Starstage)
        );
        // A stage that is missing from an existing star is not replaced by another one.
        Assert.Null(GoodsUtils.GetMineralStarRecode(7, 0, 9));
    }

    [Fact]
    public void Videos_are_limited()
    {
        using var game = new TestGame(
            new TestContent()
                .Table<FunctionConf_Func_Record>(
                    new() { Id = FunctionIdDef.PowerTodayAdCount, Val = "2" },
                    new() { Id = FunctionIdDef.PowerAdRecoveryCountdown, Val = "600" }
                )
                .Table<AdCon_Gear_Record>(
                    new()
                    {
                        Id = 1,
                        Remaining = 60,
                        Accelerate = 45,
                    },
                    new()
                    {
                        Id = 2,
                        Remaining = 10,
                        Accelerate = 5,
                    }
                )
        );
        using var log = new LogRecorder();
        Assert.True(Can());
        AdvertisingUtils.PlayRewardAdFinish(AdvertisingType.PowerAd);
        Assert.False(Can());
        // The wait that is reported is 598 seconds although 600 are configured, and the next video
        // is allowed exactly when those 598 have passed.
        Assert.True(AdvertisingUtils.TryGetShowAdvertisingLeftTime(AdvertisingType.PowerAd, out long left) && left == 598);
        game.Now = Start + 598;
        Assert.True(Can());
        AdvertisingUtils.PlayRewardAdFinish(AdvertisingType.PowerAd);
        // By now the wait after the second video is long over, so the refusal can only come from
        // the daily limit of 2.
        game.Now = Start + 5000;
        Assert.False(Can());
        // Each round starts with the day's videos used up and uses up the new ones, so every True
        // shows that the count began again.
        foreach (int days in new[] { 1, 31 }) // November has 30
        {
            game.Now += days * DateTimeUtils.SecondsInDay;
            Assert.True(Can());
            AdvertisingUtils.PlayRewardAdFinish(AdvertisingType.PowerAd);
            AdvertisingUtils.PlayRewardAdFinish(AdvertisingType.PowerAd);
        }

        // Gears are in minutes and apply only when more than their Remaining is left. 3601 seconds
        // exceed 60 minutes and save 45, which is 2700 seconds. 3600 do not, and fall to the gear
        // that saves 5 minutes. 600 match no gear.
        Assert.Equal([2700, 300, 300, 0], new long[] { 3601, 3600, 601, 600 }.Select(AdvertisingUtils.CalculateSpeedUp));

        static bool Can() => AdvertisingUtils.CanShowAdvertising(AdvertisingType.PowerAd);
    }

    [Fact]
    public void Knows_what_is_for_sale()
    {
        using var game = new TestGame(
            new TestContent()
                .Table<PayConf_Pay_Record>(new PayConf_Pay_Record { PayId = 12, ProductId = "isle.two" })
                .Table<PayConf_Islands_Record>(
                    new PayConf_Islands_Record
                    {
                        GiftId = 3,
                        PayId = 12,
                        SceneId = 2,
                        AreaId = 4,
                        Price = 5,
                    }
                )
        );
        var request = new C2S_PayBuy { ShopType = (int)EmShopType.Island, GoodsId = 3 };
        // Fills the request in place: gift 3 leads to its island row, which supplies the pay id
        // and the area.
        PayUtils.FulfillPayContext(request);
        Assert.Equal(("pelmor", 12, 4), (request.Pt, request.BuyIsland.PayId, request.BuyIsland.AreaId));
        Assert.Equal("isle.two", PayUtils.GetProductId(PayUtils.GetPayId(EmShopType.Island, 3)));
        // The island row names scene 2, so an order for it is processed there and not in scene 1.
        Assert.Equal([false, true], new[] { 1, 2 }.Select(scene => PayUtils.CanOrderProcessInScene(EmShopType.Island, 3, scene)));
    }

    [Fact]
    public void Finds_points_on_curves()
    {
        Assert.Equal(new(2, 3), VectorUtils.Parabola(Vector2.Zero, new(4, 0), 3, .5f));
        // Past the end, x stops at the target while y goes on along the curve: 4 * 3 * 2 * (1 - 2)
        // = -24.
        Assert.Equal(new(4, -24), VectorUtils.Parabola(Vector2.Zero, new(4, 0), 3, 2));
        // Two steps give the points at one half and at the end. The start is left out, and a
        // negative count gives an empty path.
        Assert.Equal([new(4, 4, 0), new(8, 0, 0)], VectorUtils.Bezier2Path(2, Vector3.Zero, new(4, 8, 0), new(8, 0, 0)));
        Assert.Empty(VectorUtils.Bezier2Path(-1, default, default, default));
        Assert.Equal(new(4, 6, 0), VectorUtils.Bezier3(Vector3.Zero, new(0, 8, 0), new(8, 8, 0), new(8, 0, 0), .5f));
    }
}
