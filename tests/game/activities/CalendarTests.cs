using Clientproto;
using Game.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Activities;
using LocalServer;
using static Tests.Game.Activities.FestivalPlay;

namespace Tests.Game.Activities;

public sealed class CalendarTests
{
    /// <summary>For each kind of festival: an action of the player, and the festival's expected effect on it.</summary>
    private static readonly Dictionary<ActivityType, (Func<WholeGame, ActivityObj, int> Play, int Expected)> _effects = new()
    {
        [ActivityType.Hew] = (ByElf(Fell), 1),
        [ActivityType.Build] = (ByElf(Build), 1),
        [ActivityType.Merge] = (ByElf(game => game.Drag(game.Given.Items(GoodsIds.GardenShed, Given.Row[..3])[0], Given.Row[1])), 2),
        [ActivityType.TreasureHunt] = (ByElf(OpenChest), 1),
        [ActivityType.Order] = (PointsForDish, 2),
        [ActivityType.Shop] = (EnergyForPurchase, 1),
        [ActivityType.Craftsman] = ((game, _) => game.Goods.Quicken(100, NpcAttributeType.Build), 80),
        [ActivityType.CurrencyConverter] = ((_, _) => TimePrice.OfDiamonds(2) is (ResourceType.Gold, var gold) ? gold : 0, 100),
        [ActivityType.Crop] = (FestivalSpirits, 1),
        [ActivityType.ActGift] = ((game, _) => game.Module<TimeLimitGiftModule>().GetGifts().Single().GiftId, 307),
    };

    private static IEnumerable<ActivityType> Kinds =>
        Calendar.Shipped.Festivals.Select(entry => (ActivityType)entry.Data.ActType).Distinct();

    public static TheoryData<ActivityType> Types => [.. Kinds];

    [Theory]
    [MemberData(nameof(Types))]
    public void Each_kind_of_festival_comes_and_has_its_effect(ActivityType type)
    {
        var data = InCalendar(type);
        using var game = Meet(data, options: Options with { Gifts = type == ActivityType.ActGift });
        var festival = game.Festival(data.ActId);
        if (festival.IsPerk)
        {
            game.Given.WindowsClosed();
            game.Tap(Entry(data));
        }
        game.Until(() => game.Reads(LocalizationUtils.GetLocalizedText(data.Name)));
        game.Shot($"calendar-{type}");
        game.Given.WindowsClosed();
        game.Given.EmptyBoard();
        Assert.Equal(_effects[type].Expected, _effects[type].Play(game, festival));
    }

    [Theory]
    [InlineData(ActivityType.Hew, "ActivityNoticePanel")]
    [InlineData(ActivityType.Order, "OrderPreviewPanel")]
    public void A_preview_counts_down_to_the_opening_and_points_survive_uploads_and_restarts(ActivityType type, string notice)
    {
        var data = InCalendar(type);
        using var game = Meet(data, inPreview: true, Options with { Language = LanguageType.German });
        Assert.Empty(game.Windows);
        game.Shot($"preview-entry-{type}");
        game.Tap(Entry(data));
        game.Shot($"preview-{type}");
        Assert.Equal([notice], game.Windows);
        game.Skip(TimeSpan.FromDays(1));
        game.UntilWindow<ActivityPanel>();
        game.Shot($"german-{type}");
        Assert.Equal(["ActivityPanel"], game.Windows);

        game.Mishaps = _ => new() { Delay = TimeSpan.FromSeconds(3) };
        game.UntilSaved();
        game.Module<ActivityModule>().AddActivity(game.Festival(data.ActId), 2);
        game.Seconds(5);
        game.Mishaps = null;
        game.Restart();
        game.UntilSaved();
        Assert.Empty(game.Windows);
        Assert.Equal(2, game.Festival(data.ActId).CurProgress);

        // A month later it is still known, for its last offer. The next round begins anew, and in the end the old one is forgotten.
        game.Restart(TimeSpan.FromDays(30));
        Assert.Equal(2, game.Festival(data.ActId).CurProgress);
        game.Restart(TimeSpan.FromDays(50));
        game.Until(() => game.Module<ActivityModule>().ActDic.ContainsKey(data.ActId + 400), 25, step: .1f);
        Assert.Equal(0, game.Festival(data.ActId + 400).CurProgress);
        Assert.DoesNotContain(data.ActId, game.State.ActIdList);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_festival_that_opens_while_the_player_is_away_announces_itself_once(bool isOnMurmurIsle)
    {
        using var game = Meet(InCalendar(ActivityType.Hew), inPreview: true);
        if (isOnMurmurIsle)
        {
            game.Given.OnMurmurIsle();
            game.Skip(TimeSpan.FromDays(1));
            game.Given.OnIsland(SceneDef.MainSceneId);
        }
        else
            game.Restart(TimeSpan.FromDays(1));
        game.UntilWindow<ActivityPanel>();
        game.Restart();
        game.Seconds(2);
        Assert.Empty(game.Windows);
    }

    [Fact]
    public void At_the_penny_fair_balloon_and_lamp_take_the_gold_that_they_show()
    {
        const int GlassPane = GoodsIds.SeaGlass + 2;
        using var game = Meet(InCalendar(ActivityType.CurrencyConverter));
        game.Given.WindowsClosed();
        game.Given.EmptyBoard();
        game.Drag(game.Given.Items(GlassPane, Given.Row[1], Given.Row[2], Given.Row[4])[2], Given.Row[2]);
        game.Seconds(3);
        game.Given.WindowsClosed();
        game.Tap("BalloonPackage/Content");
        Pay("BalloonPackageDialog", "ButtonBuy", 500);
        Assert.Equal(2, game.ItemsOf(GlassPane + 1).Count);

        game.Given.EmptyBoard();
        var lamp = game.Given.Item(GoodsIds.TheGreatLamp, new(-7, -1), lamp => lamp.SetIntProperty(GoodsPropertyType.CastleLevel, 1));
        game.Tap(lamp);
        game.Tap("CastleProductPopup/ButtonSend");
        game.Seconds(3.2);
        game.Tap(lamp);
        game.Seconds(3);
        game.Given.WindowsClosed();
        game.Tap(lamp);
        Pay("CastleUpLevelDialog", "ButtonRefresh", 50 * GoodsUtils.ExchangeTimeToDiamond(CastleUtils.GetRestEnd(lamp) - ServerClock.Now));
        Assert.True(CastleUtils.GetRestEnd(lamp) <= ServerClock.Now);

        void Pay(string window, string button, int gold)
        {
            int diamonds = game.Player.Diamond;
            game.Given.Has(ResourceType.Gold, gold - 1);
            game.Shot("gold-" + window);
            Assert.Contains($"{gold}", game.TextsOf($"{window}/{button}"));
            game.Tap($"{window}/{button}");
            game.Tap("ShopPanel/ButtonClose");
            game.Given.Has(ResourceType.Gold, gold);
            game.Seconds(1);
            game.Tap($"{window}/{button}");
            game.UntilNoWindow();
            Assert.Equal((0, diamonds), (game.Player.Gold, game.Player.Diamond));
        }
    }

    [Theory]
    [InlineData(GoodsIds.BirchTree, "FellingTreePopup")]
    [InlineData(GoodsIds.FarmhouseSite, "BuildPopup")]
    public void An_open_popup_shows_the_longer_time_when_the_busy_hands_leave(int goodsId, string popup)
    {
        var festival = InCalendar(ActivityType.Craftsman);
        using var game = Meet(festival);
        game.Given.WindowsClosed();
        game.Given.EmptyBoard();
        game.Tap(game.Given.Item(goodsId, Given.Row[1]));
        game.Until(() => game.IsShown(popup + "/TimeCountdownPro"));
        game.Skip(festival.EndTime - ServerClock.Now);
        game.Until(() => !game.IsShown(popup + "/TimeCountdownPro"));
        Assert.True(game.IsShown(popup));
    }

    [Theory]
    [InlineData(20, 6)]
    [InlineData(6, 48)]
    public void The_first_evening_and_the_first_levels_have_no_calendar(int level, int hours)
    {
        using var game = new WholeGame(Options with { Level = level });
        game.Skip(TimeSpan.FromHours(hours));
        game.UntilSaved();
        Assert.Empty(game.State.ActIdList);
    }

    [Theory]
    [InlineData(false, GoodsIds.SeedPouch)]
    [InlineData(true, GoodsIds.SipOfTea + 1)]
    public void Prizes_that_were_reached_wait_however_long_the_player_stays_away(bool onlyThoseOfThePass, int prize)
    {
        var data = InCalendar(ActivityType.Hew);
        using var game = Meet(data);
        game.Module<ActivityModule>().AddActivity(game.Festival(data.ActId), data.CommActData.AwardList[0].Progress);
        if (onlyThoseOfThePass)
        {
            game.Module<ActivityModule>().GetAward(data.ActId);
            game.Given.Has(ResourceType.Diamond, 60);
            game.Module<ActivityModule>().Purchase(data.ActId);
        }
        game.Restart(TimeSpan.FromDays(400));
        game.UntilWindow<ActivityBuyLevelDialog>();
        game.Tap("ActivityBuyLevelDialog/ButtonCancel");
        game.UntilNoWindow();
        Assert.Equal([prize, prize], game.BubbleGoods());
        game.Restart();
        Assert.DoesNotContain(data.ActId, game.State.ActIdList);
    }

    [Fact]
    public void A_clock_that_was_years_ahead_at_the_first_start_does_not_keep_the_festivals_away()
    {
        using var game = new WholeGame(Options with { Level = 9, Start = Options.Start.AddYears(3) });
        game.Restart(Options.Start - game.World.Time.Now);
        game.Skip(TimeSpan.FromHours(17));
        game.UntilSaved();
        Assert.NotEmpty(game.State.ActIdList);
    }

    [Fact]
    public void The_calendar_has_one_or_two_festivals_every_day_and_names_only_what_exists()
    {
        using var game = new WholeGame();
        var calendar = Calendar.Shipped;
        Assert.Equal(_effects.Keys.Order(), Kinds.Order());
        for (int day = 0; day < calendar.Days; day++)
            Assert.InRange(calendar.At(game.Options.Start.AddDays(day).ToUnixTimeSeconds()).Count(), 1, 2);
        foreach (var data in calendar.Festivals.Select(festival => festival.Data))
        {
            string[] pictures = [data.Resource, data.Resource1, data.Advance];
            string[] texts = [data.Name, data.Desc, data.Text1, data.ShowText, data.PreviewTipText, data.Describe1];
            var steps = data.CommActData?.AwardList ?? [];
            Assert.All(
                pictures.Except([""]),
                file => Assert.True(File.Exists(Source("Textures/Main", Path.ChangeExtension(file, "svg"))), file)
            );
            Assert.True(data.PrefabPath == "" || File.Exists(Source("ActivityContent/Prefabs", data.PrefabPath)), data.PrefabPath);
            Assert.All(texts.Except([""]), id => Assert.DoesNotContain("ID_", LocalizationUtils.GetLocalizedText(id)));
            Assert.All(steps.SelectMany(step => new[] { step.Award, step.PayAward }), id => Assert.NotNull(GoodsUtils.GetGoodsConfig(id)));
            Assert.All(steps, step => Assert.True(step is { Amount: > 0, PayAmount: > 0, Spirit: > 0, Level: > 0 }));
            Assert.Equal(steps.Select(step => step.Progress).Distinct().Order(), steps.Select(step => step.Progress));
        }

        static string Source(string folder, string file) =>
            Path.Combine(BuiltContent.Folder, "../../content/UI/UIView/Activity", folder, file);
    }

    private static string Entry(ActData data) => Path.GetFileNameWithoutExtension(data.PrefabPath) + "/ImageBG";

    private static Func<WholeGame, ActivityObj, int> ByElf(Action<WholeGame> play) =>
        (game, festival) =>
        {
            play(game);
            game.TapElf();
            return festival.CurProgress;
        };

    [Fact]
    public void The_points_of_a_tree_that_falls_while_the_game_is_closed_wait_beside_it()
    {
        using var game = Meet(InCalendar(ActivityType.Hew));
        game.Given.WindowsClosed();
        game.Given.EmptyBoard();
        game.Tap(game.Given.Item(GoodsIds.BirchTree, Given.Row[1]));
        game.Tap("FellingTreePopup/ButtonFelling");
        game.Restart(TimeSpan.FromMinutes(1));
        game.Until(() => game.IsShown("ActivityElf/Elf"));
        game.Shot("elf-beside-tree");
        var way = game.Find("ActivityElf")!.Transform.Position - game.WorldOf(Given.Row[1]);
        Assert.InRange(way.Length(), .5, 1.5);
    }

    private static void Fell(WholeGame game)
    {
        game.Tap(game.Given.Item(GoodsIds.BirchTree, Given.Row[1]));
        game.Tap("FellingTreePopup/ButtonFelling");
        game.Skip(20);
    }

    private static void Build(WholeGame game)
    {
        game.Tap(game.Given.Item(GoodsIds.ShedSite, Given.Row[1]));
        game.Tap("BuildPopup/ButtonSend");
        game.Seconds(1);
        game.Skip(20);
    }

    private static void OpenChest(WholeGame game)
    {
        game.Tap(game.Given.Item(GoodsIds.DriftwoodChest, Given.Row[1]));
        game.Tap("BoxOpenDialog/ButtonGreen");
    }

    private static int PointsForDish(WholeGame game, ActivityObj festival)
    {
        var orders = game.Module<OrderModule>();
        var cook = game.Given.Item(GoodsIds.Tansy, Given.Row[1]);
        orders.CreateNewOrder();
        var order = orders.GetAllOrders().Values.First();
        order.UpdateOrders(GoodsIds.OatBiscuits, beginTime: 1, coolEndTime: 0, cook.EntityId);
        Assert.True(orders.CookingComplete(order.Id, isDirect: true, dropTimes: 1));
        return festival.CurProgress;
    }

    private static int EnergyForPurchase(WholeGame game, ActivityObj festival)
    {
        game.Given.OpenAreas(102);
        game.Given.Has(ResourceType.Power, 300);
        game.Tap("ButtonShop");
        game.Shot("market");
        game.Tap("ShopPanel/PurchaseButton");
        game.Seconds(2);
        return game.Island.CurrentPower - 300;
    }

    private static int FestivalSpirits(WholeGame game, ActivityObj festival)
    {
        game.Options = game.Options with { Spirits = true };
        game.Restart();
        var spirits = game.Module<NewSpiritModule>();
        return spirits.GetSpirits().Count(spirit => spirit.IsActivitySpirit);
    }
}
