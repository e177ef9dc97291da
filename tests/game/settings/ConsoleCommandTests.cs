using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.GM;
using Tests.Game.Orders;

namespace Tests.Game.Settings;

public sealed class ConsoleCommandTests
{
    private static GameOptions Developer => new GameOptions { Level = 6, Saved = Given.TasksDone }.WithConfig(new { release = 0 });

    [Fact]
    public void Wrong_input_gets_its_message_and_changes_nothing()
    {
        using var game = new WholeGame(Developer);
        var before = (game.Island.CurrentLevel, game.Player.Gold, game.Items.Count);
        (string Line, string Answer)[] cases =
        [
            ("  ", "Input error"),
            ("SSL 5", "Command error"),
            ("ssl", "Parameter count error"),
            ("ssl five", "Parameter content error"),
            ("hpl Nothing 2", "Parameter content error"), // keeps the answer before it
            ("adr 3 10", "不支持的资源类型: 3"),
            ("ag 5 1", "Parameter content error"),
            ("hpl", "Parameter count error"),
            ("hpl 7 1", "Fail"),
            ("rgs", "No goods to remove"),
            ("ada 1", "Invalid params length"),
            ("ada x 1", "Invalid ActivityId"),
            ("ada 1 1.5", "Invalid add or sub progress"),
            ("ada 1 1", "Activity invalid or not opened"),
            ("cmk", "Invalid Scene"),
            ("sui 1", "Invalid params length"),
            ("sui x true", "Invalid target ui"),
            ("mg 4", "Invalid Params"),
            ("aod 2000000000", "Parameter content error"),
            ("sst 12:50", "Error time format 12:50 , message:"),
        ];
        Assert.All(cases, wrong => Assert.StartsWith(wrong.Answer, game.Command(wrong.Line)));
        Assert.Equal(before, (game.Island.CurrentLevel, game.Player.Gold, game.Items.Count));
        game.Look("console");
        game.Tap("GMWindow/ButtonHelp");
        game.Look("console-help");
        game.Tap("GMWindow/ButtonClear");
        Assert.Equal(GMWindow.Welcome, game.TextOf("PanelText"));
    }

    [Fact]
    public void The_commands_change_the_game()
    {
        using var game = new WholeGame(Developer);
        game.WithTansy();
        game.Given.WindowsClosed();
        int gold = game.Player.Gold;
        game.Given.Has(ResourceType.Power, 500);
        AdvertisingUtils.PlayRewardAdFinish(AdvertisingType.PowerAd);
        var events = new EventRecorder();
        (string Line, string Answer, Func<bool> Holds)[] cases =
        [
            ("  ssk   5 ", "ssk OK", () => game.Island.CurrentKey == 5),
            ("aexp 1", "aexp OK", () => game.Island.CurrentExp > 0),
            ("adr 2 30", "adr OK", () => game.Player.Gold == gold + 30),
            ("adr 7 10", "adr OK", () => game.Island.CurrentPower == 510),
            ("adp 5", "adp OK", () => game.Island.CurrentPower == 515),
            ("sup 15", "sup OK", () => game.Island.CurrentPower == 500),
            ("am 1121001 4", "am OK", () => game.Pantry().GetCount(GoodsIds.OatSheaf) == 4),
            ("adm 1121001 2", "adm OK", () => game.Pantry().GetCount(GoodsIds.OatSheaf) == 6),
            ("dm 1121001 5", "dm OK", () => game.Pantry().GetCount(GoodsIds.OatSheaf) == 1),
            ("ag 1101001 7", "ag OK", () => game.ItemsOf(GoodsIds.LooseBrick).Count == 7),
            ("mg x", "Merge 3 ok", () => game.ItemsOf(GoodsIds.BrickStack).Count == 2 && game.ItemsOf(GoodsIds.LooseBrick).Count == 1),
            ("rgs 1101001 1101002", "rgs OK", () => game.ItemsOf(GoodsIds.BrickStack).Count == 0),
            ("ag 1107006 999", "Failed: Not enough space!", () => game.ItemsOf(GoodsIds.TimberFrame).Count > 9),
            ("rgs 1107006", "rgs OK", () => game.ItemsOf(GoodsIds.TimberFrame).Count == 0),
            ("tar 7", "tar OK", () => File.ReadLines(Path.Combine(game.UserFolder, "Logs/Random.txt")).Count() == 999_999),
            ("tbr 7 2 2", "tbr OK", () => File.ReadLines(Path.Combine(game.UserFolder, "Logs/TestBWRandom.txt")).First() == "2"),
            ("hpl Felling 2", "Success", () => game.Heroes().GetPropertyCount(NpcPropertyType.Felling)!.Level == 2),
            ("rad", "rad OK", () => AdvertisingUtils.CanShowAdvertising(AdvertisingType.PowerAd)),
            ("ads", "ads OK", () => events.Of<object>(EventIdDef.AppearSpirit).Any()),
            ("sui 1 false", "sui ok", () => events.Of<(int, bool)>(EventIdDef.GMSetUiState).Last() == (1, false)),
            ("sui 4 TRUE", "sui ok", () => events.Of<(int, bool)>(EventIdDef.GMSetUiState).Last() == (4, true)),
            ("ssl 3", "ssl OK", () => game.Island.CurrentLevel == 3),
            ("ssl 999", "ssl OK", () => game.Island.CurrentLevel == LevelUtils.GetLevelMax(1) && game.Player.Gold > gold + 30),
            ("tnp 1191001 1191002 1191004", "Success", () => game.Windows.Count > 1),
        ];
        foreach (var (line, answer, holds) in cases)
        {
            Assert.Equal(answer, game.Command(line));
            game.Until(holds, what: line);
        }
    }

    [Fact]
    public void The_clock_moves_and_stays_moved_until_it_is_reset()
    {
        using var game = new WholeGame(Developer);
        long Offset() => ServerClock.Now - HotfixApp.Instance().GetNetworkManager().GetRealGameServerStamp();
        Assert.All(["aom 2", "aoh 1", "aod 1", "aod 1"], line => Assert.StartsWith("NewTime ", game.Command(line)));
        game.Restart();
        game.Given.WindowsClosed();
        Assert.Equal(120 + 3600 + 2 * 86400, Offset());
        game.Command("rst");
        game.Command("aod 24856");
        Assert.Equal(24856 * 86400L, Offset());
        game.Command("sst 2030/5/12 12:50:20");
        Assert.InRange(DateTimeUtils.TimeStampToDateTime(ServerClock.Now), new(2030, 5, 12, 12, 50, 20), new(2030, 5, 12, 12, 50, 22));
        Assert.Matches("^Local: .*2030", game.Command("gst"));
        Assert.Equal(("rst OK", 0), (game.Command("rst"), Offset()));
    }

    [Fact]
    public void Commands_reach_the_store_festivals_keys_stories_and_lessons()
    {
        using var game = new WholeGame(Developer with { Festivals = true, Level = 4 });
        game.Command("ssl 6");
        game.Until(() => game.Windows.Count > 0);
        for (int round = 0; round < 8; round++, game.Seconds(1))
            game.Given.WindowsClosed();
        Assert.Equal("ada OK", game.Command("ada 61 1e1"));
        Assert.Equal(10, game.Module<ActivityModule>().ActDic[61].CurProgress);

        int diamonds = game.Player.Diamond;
        var offer = GameTables.All<XlsxConvert.Auto.PayConf.PayConf_DiamondShop_Record>()[0];
        Assert.Equal("Purchasing..", game.Command($"pch {(int)Clientproto.EmShopType.Diamond} {offer.GiftId}"));
        game.Until(() => game.Player.Diamond > diamonds);

        game.Given.WindowsClosed();
        game.Given.OnMurmurIsle();
        game.Given.WindowsClosed();
        Assert.Equal(("cmk OK", "cmk OK"), (game.Command("cmk 3"), game.Command("cmk x")));
        Assert.Equal(4, game.Module<KeyModule>().GetAllKeys().Count);

        Assert.Equal("Success", game.Command("rpl 1 x"));
        game.Until(() => game.Windows is ["PlotPanel"]);
        game.Given.WindowsClosed();
        game.Seconds(1);
        game.Command("rg 4");
        game.Until(() => game.Windows.Contains("GuideAwakeTalkPanel"));
    }

    [Fact]
    public void The_pages_hold_the_buttons_and_the_third_loads_in_batches()
    {
        using var game = new WholeGame(Developer);
        game.Tap("ButtonGM");
        game.Tap("GMWindow/Tab2");
        game.Look("console-banners");
        Assert.True(game.Reads("Banner 0") && game.Reads("mg 5"));
        game.Tap("GMWindow/Tab3");
        game.ScrollTo("ScrollView3", () => game.Find("GMWindow/Loading") == null ? null : game.Find("GMWindow/Item_47"));
        Assert.False(game.IsShown("GMWindow/Item_50"));
        game.Until(() => game.IsShown("GMWindow/Item_50"), 2.1);
        game.Tap("GMWindow/ButtonBack");

        Press(2);
        Press(2);
        game.Look("debug-info");
        Assert.Equal(["DebugInfoPanel"], game.Windows);
        Assert.Contains("<None>", game.TextOf("DebugInfoPanel"));
        Press(3);
        Press(0);
        game.Tap("ToggleStep5");
        game.Look("purchases");
        Assert.Equal(PayModule.TestCase.ShipFailed, game.Module<PayModule>().GetTestCase());
        game.Tap("IAPDebugWindow/ButtonCopy");
        Assert.Equal(game.TextOf("ScrollViewLog"), game.Loop.Services.Window.Clipboard);
        game.Tap("IAPDebugWindow/ButtonClose");
        Press(1);
        game.Until(() => game.Windows is ["PlotPanel"]);

        void Press(int button)
        {
            game.Tap("ButtonGM");
            game.Tap($"GMWindow/Item_{button}");
        }
    }
}
