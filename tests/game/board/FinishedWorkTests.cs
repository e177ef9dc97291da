using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Google.Protobuf;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Platform;
using Tests.Game.Orders;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.OrderConf;
using XlsxConvert.Auto.ResourcesConf;
using XlsxConvert.Auto.RewardConf;
using XlsxConvert.Auto.ViceIsland;
using static Tests.GoodsIds;

namespace Tests.Game.Board;

/// <summary>
/// Work can be waited for or finished early. Either way the player has the same afterwards, the same is counted, and the same comes next.
/// </summary>
public sealed partial class FinishedWorkTests
{
    private const string Drops = "GoodsShowDropPopup/PanelBG",
        Dialog = "CompleteImmediately/";

    /// <summary>All work takes this many seconds here.</summary>
    private const int Time = 600;

    private static readonly Cell _place = new(-7, -1);

    private enum Way
    {
        Wait,
        WaitWithTheGameClosed,
        WaitAndTapThePopup,
        FinishInTheLastMinute,
        Pay,
        WatchVideo,
        SendCraftsman,
        HaveSkills,
    }

    /// <param name="Begin">Up to the moment when the work is running.</param>
    /// <param name="Early">Taps that lead to the offers to finish early.</param>
    /// <param name="Offers">The buttons for the last minute, for diamonds and for a video; null without such an offer.</param>
    /// <param name="Collect">Takes what the work has brought.</param>
    private sealed record Work(Action<WholeGame> Begin, Action<WholeGame> Early, string?[] Offers, Action<WholeGame> Collect, Way[] More);

    private static readonly string?[] _dialogOffers = [Dialog + "ButtonFreeComplete", Dialog + "ButtonComplete", Dialog + "ButtonAdvance"];

    private static readonly Dictionary<string, Work> _work = new()
    {
        ["felling"] = new(
            game =>
            {
                game.Tap(game.Given.Item(BirchTree, _place));
                game.Tap("FellingTreePopup/ButtonFelling");
            },
            game => game.Tap(_place),
            [null, .. _dialogOffers[1..]],
            game => game.Tap(_place),
            [Way.WaitAndTapThePopup, Way.HaveSkills]
        ),
        ["digging"] = new(
            game =>
            {
                game.Tap(game.Given.Item(HoneyQuarry, _place));
                game.Tap("FellingTreePopup/ButtonFelling");
            },
            _ => { },
            [],
            game => game.Tap(_place),
            [Way.WaitAndTapThePopup]
        ),
        ["building"] = new(
            game =>
            {
                game.Tap(game.Given.Item(FarmhouseSite, _place));
                game.Tap("BuildPopup/ButtonSend");
            },
            game => game.Tap(_place),
            [null, .. _dialogOffers[1..]],
            _ => { },
            [Way.SendCraftsman, Way.HaveSkills]
        ),
        ["ripening"] = new(
            game =>
            {
                game.Given.Item(OatField, _place);
                game.Tap(_place); // a new bed is ripe
                game.Seconds(1);
            },
            game =>
            {
                game.Tap(_place);
                game.Tap("CropHarvestingPopup/ButtonFelling");
            },
            _dialogOffers,
            game => game.Tap(_place),
            [Way.WaitAndTapThePopup]
        ),
        ["cooking"] = new(
            game =>
            {
                game.WithTartOrdered();
                game.Tap("OrderShowPopup/PanelBG");
                game.Tap("ButtonMake");
            },
            game => game.Tap("OrderShowPopup/PanelBG"),
            ["ButtonFree", "ButtonSpeed", null],
            game => game.Tap(game.ItemsOf(Tansy).Single()),
            [Way.HaveSkills]
        ),
        ["the lamp"] = new(
            game =>
            {
                game.Module<Hotfix.Game.Modules.CastleOperationModule>().AddCastleEntity(game.Given.Item(TheGreatLamp, _place).EntityId);
                Produce(game);
            },
            game => game.Tap(_place),
            [.. new[] { "ButtonRefresh", "ButtonRefresh", "ButtonAdvance" }.Select(button => "CastleUpLevelDialog/" + button)],
            Produce,
            []
        ),
        ["the hall"] = new(
            game =>
            {
                game.Given.OnMurmurIsle();
                game.Goods.ActiveOrLevelUp(game.ItemsOf(StarHall).Single());
                game.Seconds(1);
                game.Tap("RewardShowDropPopup/PanelBG");
                game.Seconds(1);
            },
            game => game.Tap(game.ItemsOf(StarHall).Single()),
            [.. new[] { "ButtonReward", "ButtonReward", "ButtonAdvance" }.Select(button => "ExhibitionProductDialog/" + button)],
            game => game.Tap(game.ItemsOf(StarHall).Single()),
            [Way.WaitAndTapThePopup]
        ),
    };

    public static TheoryData<string> Kinds => [.. _work.Keys];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void However_work_ends_it_brings_the_same(string kind)
    {
        var work = _work[kind];
        List<Way> ways = [Way.WaitWithTheGameClosed, .. work.More];
        ways.AddRange(
            new[] { Way.FinishInTheLastMinute, Way.Pay, Way.WatchVideo }.Where((_, i) => work.Offers.ElementAtOrDefault(i) != null)
        );
        var expected = Play(work, Way.Wait, kind);
        foreach (var way in ways)
        {
            var found = Play(work, way, kind);
            Assert.True(
                expected.SetEquals(found),
                $"{way}:\n- {string.Join("\n- ", expected.Except(found))}\n+ {string.Join("\n+ ", found.Except(expected))}"
            );
        }
    }

    /// <summary>Returns the saved state after the work, field by field.</summary>
    private static HashSet<string> Play(Work work, Way way, string kind)
    {
        using var game = new WholeGame(Options, $"{kind}-{way}");
        game.Given.EmptyBoard();
        game.Given.Has(ResourceType.Power, 500);
        game.Given.Has(ResourceType.Diamond, 500);
        game.Given.Item(WanderingTinker, Given.Row[5]);
        if (way == Way.HaveSkills)
            foreach (int hero in new[] { Tansy, Pottle, Ketta, Wilm, Fenn, Marn })
                game.Heroes().TryGetHeroEntity(hero)!.AddExp(1_000_000);
        work.Begin(game);
        game.Seconds(2.5);
        int island = game.Island.CurrentSceneId;
        game.Restart(way == Way.WaitWithTheGameClosed ? TimeSpan.FromSeconds(Time) : default);
        if (island != SceneDef.MainSceneId)
            game.Given.OnIsland(island);
        Finish(game, work, way);
        game.Seconds(3);
        game.Given.WindowsClosed();
        if (way == Way.WaitAndTapThePopup)
            game.Tap(work.Begin == _work["the hall"].Begin ? "RewardShowDropPopup/PanelBG" : Drops);
        else
            work.Collect(game);
        game.Seconds(3);
        game.Given.WindowsClosed();
        return [.. Fields("", JsonNode.Parse(JsonFormatter.Default.Format(game.State))).Where(field => !Incidental().IsMatch(field))];
    }

    private static void Finish(WholeGame game, Work work, Way way)
    {
        switch (way)
        {
            case Way.FinishInTheLastMinute:
                game.Skip(Time - 40);
                work.Early(game);
                game.Tap(work.Offers[0]!);
                break;
            case Way.Pay:
                work.Early(game);
                game.Tap(work.Offers[1]!);
                break;
            case Way.WatchVideo:
                game.Choice.Video = VideoChoice.Watch;
                work.Early(game);
                game.Tap(work.Offers[2]!);
                game.Seconds(3);
                game.Skip(Time);
                break;
            case Way.SendCraftsman:
                game.Drag(game.ItemsOf(WanderingTinker).Single(), _place);
                break;
            default:
                game.Skip(Time);
                break;
        }
    }

    private static void Produce(WholeGame game)
    {
        game.Tap(_place);
        game.Tap("CastleProductPopup/ButtonSend");
        game.Seconds(3.5);
        game.Tap(_place);
        game.Seconds(1);
    }

    /// <summary>All work takes ten minutes, and every drop is two pennies.</summary>
    private static GameOptions Options =>
        new GameOptions
        {
            Level = 9,
            Saved = state =>
            {
                Given.TasksDone(state);
                state.UnlockFuncs[(int)UiBlockType.OrderUi] = true;
            },
        }
            .WithRows<ResourcesConf_ResourceTree_Record>(_ => true, row => row.Time = Time)
            .WithRows<ResourcesConf_Castleproduce_Record>(_ => true, row => row.IntervalTime = Time)
            .WithRows<ViceIsland_Hallproduce_Record>(_ => true, row => row.IntervalTime = Time)
            .WithRows<OrderConf_Recipe_Record>(_ => true, row => row.CookTime = Time)
            .WithRows<GoodsConf_Goods_Record>(row => row.MergeTime > 0, row => row.MergeTime = Time)
            .WithRows<GoodsConf_Goods_Record>(row => row.HarvestTime > 0, row => row.HarvestTime = Time)
            .WithRows<RewardConf_Reward_Record>(
                _ => true,
                row => (row.Rewardtype, row.AmountSmall, row.AmountMax, row.Itemamount, row.Item) = (2, 2, 2, 1, CopperPenny)
            );

    private static IEnumerable<string> Fields(string path, JsonNode? node) =>
        node switch
        {
            JsonObject parts => parts.SelectMany(part => Fields($"{path}/{part.Key}", part.Value)),
            JsonArray list => list.SelectMany((part, i) => Fields($"{path}/{i}", part)),
            _ => [$"{path}: {node}"],
        };

    /// <summary>Moments, what was paid, what the helpers have, and the scratch cards, which are drawn anew at each start.</summary>
    [GeneratedRegex(": 1[7-9]\\d{8}$|^/diamond|^/accUse|^/ad|/fastWorker|/hero/|/attrs|/orders/./i|/cardList/|^/messageID")]
    private static partial Regex Incidental();
}
