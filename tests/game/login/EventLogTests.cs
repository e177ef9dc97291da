/*
 * Logs a player in and calls the event log module, with one recorder standing in for both the
 * analytics service and the platform SDK. Open puts the recorder in both places, so events and
 * role submissions share one ordered list of names. Only analytics events also add to Values, so
 * the two lists match by index only while no role submission has been recorded since the last
 * Clear.
 */
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Platform;
using Tazu;
using XlsxConvert.Auto.TaskConf;

namespace Tests.Game.Login;

public sealed class EventLogTests
{
    /// <summary>
    /// Eight keys, in the order in which they must lead each event. The Skip(8) and Skip(4) below
    /// count on this number and order.
    /// </summary>
    private const string Common = "event_time uid role_name channel_name af_level level2 gold diamond";

    private readonly Recorder _sent = new();

    [Theory]
    [InlineData(true, "af_complete_registration|role_create|reg 1|af_login|reg 0")]
    [InlineData(false, "af_login|reg 0")]
    public void A_login_is_reported(bool isNew, string expected)
    {
        using var game = Open(isNew);
        game.Tap("LoginLayer/SafeArea/PlayBtn");
        game.UntilIsland();
        // Only the beginning is compared, because entering the island may report more.
        Assert.StartsWith(expected, string.Join('|', _sent.Names));
        Assert.DoesNotContain(_sent.Values.SelectMany(values => values.Values), value => value == game.Loop.Device.Id);
    }

    [Fact]
    public void Events_carry_the_player_first_and_then_their_own_values()
    {
        using var game = Open(isNew: false);
        game.Tap("LoginLayer/SafeArea/PlayBtn");
        game.UntilIsland();
        var log = HotfixApp.GetModule<EventLogModule>();
        _sent.Clear();

        log.LogProgressLevel(6);
        log.LogTutorial(3, 2);
        log.LogGuideComplete(3, 2);
        log.LogTaskStart(null);
        log.LogTaskComplete(
            new TaskConf_task_Record
            {
                Id = 5,
                MainType = 2,
                Comment = "first",
            }
        );
        log.LogPurchase(payId: -1, "order", "store", "product");
        log.LogPurchase(payId: 1, "order", "store", "product");
        log.LogShopping(7, "Item", "Diamond", 30);

        // Eight calls leave six names: a null task and the pay id -1 send nothing.
        Assert.Equal(["proogression_6", "3_2", "guide", "task", "af_purchase", "shopping"], _sent.Names);
        Assert.All(_sent.Values, values => Assert.StartsWith(Common, string.Join(' ', values.Keys)));
        // Skipping four keys leaves af_level, level2, gold and diamond. The list ends there, so
        // the progress event has no values of its own.
        Assert.Equal(["1", "", "200", "20"], _sent.Values[0].Values.Skip(4));
        // What follows the eight common keys, as "key=value" pairs in the order sent; own[2]
        // belongs to the guide event.
        string[] own = [.. _sent.Values.Select(values => string.Join(' ', values.Skip(8).Select(value => $"{value.Key}={value.Value}")))];
        Assert.Equal("guide_id=3 sub_guide_id=2 state=1", own[2]);
        Assert.Equal("task_id=5 task_type=2 task_type_name=first state=2", own[3]);
        Assert.StartsWith("old_diamond=20 order_number=order af_order_id=store af_currency=USD af_revenue=", own[4]);
        Assert.Matches(@"af_revenue=\d+\.\d\d af_quantity=1 goods_id=product goods_name=", own[4]);
        Assert.Equal("shop_id=7 shop_type=Item item_number=1 consumption_type=Diamond consumption=30", own[5]);
    }

    private WholeGame Open(bool isNew)
    {
        var game = new WholeGame(Title.Of() with { Lessons = isNew, Services = services => services with { Analytics = _sent } });
        // Set before the test taps the play button, so that the role submission of that login is
        // caught.
        TazuApi.Api = _sent;
        return game;
    }

    /// <summary>Records analytics events and role submissions in one list, because their order matters.</summary>
    private sealed class Recorder : IAnalytics, ITazuApi
    {
        public List<string> Names { get; } = [];
        public List<IReadOnlyDictionary<string, string>> Values { get; } = [];

        public void Send(string name, IReadOnlyDictionary<string, string> values)
        {
            Names.Add(name);
            Values.Add(values);
        }

        public void CallPlugin(string pluginName, string methodName, params object?[] parameters)
        {
            // Other plugin calls leave no trace. The flag is found as plain text, so it depends on
            // JSON written without spaces.
            if (methodName == "submitRoleInfo")
                Names.Add(((string)parameters[0]!).Contains("\"reg\":\"1\"") ? "reg 1" : "reg 0");
        }

        public T? CallPlugin<T>(string pluginName, string methodName, params object?[] parameters) => default;

        public void Clear()
        {
            Names.Clear();
            Values.Clear();
        }
    }
}
