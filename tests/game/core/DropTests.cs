/*
 * Pins down the random numbers and the drop rules built on them. RandomUtils keeps one shared seed
 * that each draw moves on, so the tests set it before rolling and read it afterwards to prove how
 * many draws were used. DropUtils turns reward rows into item lists from that stream, and
 * DropTrace writes the rolls to a file while it is on. A change in the number or order of draws
 * shifts later results even when the rule itself stays right.
 */
using Hotfix.Common.Utils;
using Tests.Framework;
using XlsxConvert.Auto.RewardConf;
using static Hotfix.Common.Constant.ViewDef;

namespace Tests.Game.Core;

/// <summary>The expected numbers come from an independent implementation. A server can repeat the rolls, so no draw may change.</summary>
public class DropTests
{
    [Theory]
    [InlineData(
        0,
        new uint[] { 16838, 1507121220, 1672948715, 1512196434 },
        13435462691658547400,
        new[] { 1, 7019, 7791, 7042, 8360, 3488 }
    )]
    [InlineData(1, new uint[] { 33676, 658873064, 184527976, 2035365720 }, 163670351196766169, new[] { 1, 3069, 860, 9478, 4828, 8979 })]
    [InlineData(
        100,
        new uint[] { 1700669, 434167754, 1007246600, 142033884 },
        14421801952568140652,
        new[] { 8, 2022, 4691, 662, 5178, 2525 }
    )]
    [InlineData(
        123456789,
        new uint[] { 39079831, 569821077, 1214868911, 1197450662 },
        8270094766862387757,
        new[] { 182, 2654, 5658, 5577, 7473, 9832 }
    )]
    [InlineData(
        ulong.MaxValue,
        new uint[] { 0, 207885730, 1013885806, 989027147 },
        8260510958410777015,
        new[] { 1, 969, 4722, 4606, 1892, 7998 }
    )]
    public void A_seed_gives_its_numbers(ulong seed, uint[] numbers, ulong state, int[] upTo10000)
    {
        RandomUtils.SetRandSeed(seed);
        // Select is lazy, so the draws happen while the assertion enumerates; the array on the
        // right only sets how many. The state checked next is therefore the one after exactly four
        // draws.
        Assert.Equal(numbers, numbers.Select(_ => RandomUtils.Rand()));
        Assert.Equal(state, RandomUtils.GetRandSeed());

        // Starting from the same seed lets the range results be matched to the raw numbers. For
        // seed 0 the second number, 1507121220, is about .7018 of 2^31, which lands on 7019 in 1
        // to 10000.
        RandomUtils.SetRandSeed(seed);
        Assert.Equal(upTo10000, upTo10000.Select(_ => RandomUtils.RangeDropIndex(1, 10000)));
    }

    [Fact]
    public void Equal_limits_draw_nothing_and_the_highest_draw_goes_one_too_far()
    {
        // A state whose next draw is the highest possible. The unchanged seed after the call with
        // equal limits shows that this draw is still to come for the wider range.
        const ulong highest = 1426555843057133186;
        RandomUtils.SetRandSeed(highest);
        Assert.Equal(5, RandomUtils.RangeDropIndex(5, 5));
        Assert.Equal(highest, RandomUtils.GetRandSeed());
        Assert.Equal(10001, RandomUtils.RangeDropIndex(1, 10000));

        // A weighted pick above the total takes the last entry.
        RandomUtils.SetRandSeed(highest);
        // The weights total 10 and this draw gives 11. Index 1 is returned, not 2, because an
        // entry of weight 0 is not picked.
        Assert.Equal(1, RandomUtils.RandomIndexInChanceList([7, 3, 0]));
    }

    /// <summary>
    /// A pick belongs to the first entry with a weight above 0 whose running total reaches it. For
    /// 30, 0, 70 the totals are 30, 30, 100: pick 30 gives index 0, pick 31 gives index 2. A pick
    /// past the total falls to the last weighted entry, and a list without weights gives -1.
    /// </summary>
    [Theory]
    [InlineData(new[] { 2, 3 }, 0, 0)]
    [InlineData(new[] { 2, 3 }, 2, 0)]
    [InlineData(new[] { 2, 3 }, 3, 1)]
    [InlineData(new[] { 0, 3 }, 0, 1)]
    [InlineData(new[] { 30, 0, 70 }, 30, 0)]
    [InlineData(new[] { 30, 0, 70 }, 31, 2)]
    [InlineData(new[] { 30, 0, 70 }, 101, 2)]
    [InlineData(new[] { 0, 0 }, 0, -1)]
    public void Picks_by_weight(int[] rates, int pick, int index) => Assert.Equal(index, RandomUtils.FindRate(rates, pick));

    /// <summary>
    /// Rows with the same drop number form one drop. The min and max are the number of passes over
    /// it, while the amount is how many pieces one hit yields.
    /// </summary>
    private static RewardConf_Reward_Record Row(
        int drop,
        DropProbabilityType type,
        int probability,
        int item,
        int amount = 1,
        int min = 1,
        int max = 1
    ) =>
        new()
        {
            Reward = drop,
            Rewardtype = (int)type,
            Probability = probability,
            Item = item,
            Itemamount = amount,
            AmountSmall = min,
            AmountMax = max,
        };

    private static TestContent Rewards(params RewardConf_Reward_Record[] rows) => new TestContent().Table(rows);

    [Fact]
    public void Rolls_in_the_order_of_the_rules()
    {
        using var game = new TestGame(
            Rewards(
                Row(1, DropProbabilityType.Relative, 30, 501, min: 2, max: 5),
                Row(1, DropProbabilityType.Relative, 0, 502, min: 2, max: 5),
                Row(1, DropProbabilityType.Relative, 70, 503, amount: 2, min: 2, max: 5),
                Row(2, DropProbabilityType.Absolute, 2500, 601, min: 3, max: 3),
                Row(2, DropProbabilityType.Absolute, 10000, 602, min: 3, max: 3),
                Row(2, DropProbabilityType.Absolute, 5000, 603, min: 3, max: 3)
            )
        );

        // One draw for the amount, which is 2, then one for each pick.
        RandomUtils.SetRandSeed(2024);
        // Two passes pick 501 once and 503 once; 503 comes in twos, which makes three items from
        // three draws.
        Assert.Equal([501, 503, 503], DropUtils.GetDropRewardItems(1).Select(item => item.GoodsId));
        Assert.Equal(14509042117655315570u, RandomUtils.GetRandSeed());

        // A fixed amount takes no draw; each row of each pass does. Equal goods come together, in the order of their first hit.
        RandomUtils.SetRandSeed(2024);
        // Three passes over three rows make nine draws, each compared with a chance out of 10000.
        // Row 602 has the full chance and hits in each pass, while 601 and 603 hit once.
        Assert.Equal([601, 602, 602, 602, 603], DropUtils.GetDropRewardItems(2).Select(item => item.GoodsId));
        Assert.Equal(12267400578616373822u, RandomUtils.GetRandSeed());

        // A preview draws no random number.
        Assert.Equal(
            new Dictionary<int, int>
            {
                [501] = 1,
                [502] = 1,
                [503] = 2,
            },
            DropUtils.GetMightDropItemsByDropId(1)
        );
        // The seed still equals the one left by the roll of drop 2. The preview also lists 502,
        // whose weight of 0 keeps it from being rolled, and ignores the number of passes.
        Assert.Equal(12267400578616373822u, RandomUtils.GetRandSeed());
    }

    [Fact]
    public void A_faulty_drop_gives_nothing_and_the_others_go_on()
    {
        using var game = new TestGame(
            Rewards(
                Row(1, DropProbabilityType.Relative, 0, 501),
                Row(2, DropProbabilityType.Relative, 1, 502, max: 2),
                Row(2, DropProbabilityType.Relative, 1, 502, max: 3),
                Row(3, DropProbabilityType.Absolute, 0, 503),
                Row(4, 0, 1, 504),
                Row(5, DropProbabilityType.Relative, 1, 505)
            )
        );
        using var log = new LogRecorder();
        // Drops 1 to 4 are each faulty in their own way and account for the five error lines. The
        // entries x, -5, 0 and 99 are passed over without a line, and drop 5 at the end proves
        // that the list is read to its end.
        Assert.Equal([505], DropUtils.GetDropRewardItems("1_2_3_x_4_-5_0_99_5").Select(item => item.GoodsId));
        Assert.Equal(
            [
                "Error Config: Drop Reward Conf is Error,total probability is 0,dropId:1",
                "Error Config: RandomRelative Error",
                "Error Config: RewardConf_Reward Config Error,Reward AmountMax Not Same,Reward 2",
                "Error Config: DropId:3 randAbs error",
                "Error Config: DropId：4 random not data",
            ],
            log.Lines
        );
    }

    [Fact]
    public void Reads_lists_of_drop_ids()
    {
        Assert.Equal([3001, 3002], DropUtils.ParseRewardString("3001_x_3002"));
        Assert.Empty(DropUtils.ParseRewardString(""));
        // Each part is a key and a drop id. Equal keys gather their ids in order of appearance;
        // x_1 has no numeric key and 7 has no second number, so both are left out.
        var lists = DropUtils.ParseRewardStringToDictionary("101_5001|101_5002|x_1|7|201_6001");
        Assert.Equal([5001, 5002], lists[101]);
        Assert.Equal([6001], lists[201]);
        Assert.Equal(2, lists.Count);
    }

    [Fact]
    public void The_trace_tells_the_chances_and_each_draw()
    {
        static RewardConf_Reward_Record Chance(int item, int probability) =>
            new()
            {
                Reward = 5,
                Rewardtype = (int)DropProbabilityType.Relative,
                Item = item,
                Itemamount = 1,
                Probability = probability,
                AmountSmall = 1,
                AmountMax = 1,
            };
        using var game = new TestGame(new TestContent().Table(Chance(11, 30), Chance(12, 70)));
        // With a fixed amount no draw is spent on the passes, so the first number of seed 0 goes
        // to the pick and gives 1, which lies in item 11's range.
        RandomUtils.SetRandSeed(0);
        // The switch is static and outlives this game, so it is turned off again right after the
        // roll.
        DropTrace.IsOn = true;
        DropUtils.GetDropRewardItems(5);
        DropTrace.IsOn = false;
        Assert.Equal(
            "|掉落ID=5 掉落信息(物品11掉落范围0-30 物品12掉落范围30-100 )||第1次掉落信息,|随机范围：1-100,|随机结果：1,|下标:0 获得物品：11",
            string.Join('|', File.ReadAllLines(Path.Combine(game.Loop.Loop.Services.UserFolder, "logs", "DropLogs.txt")))
        );
    }
}
