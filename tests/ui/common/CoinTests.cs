/*
 * Checks the counters for gold, energy and workers in a running test game. The constructor builds
 * the state the tests start from: a main scene with one worker, 1000 gold and an open window that
 * owns the counters. Each test creates a counter for one resource type, changes the game through a
 * module, the scene entity or a dispatched event, and usually runs the loop before it reads the
 * text. xUnit creates a new instance for each test, so no amounts carry over.
 */
using Clientproto;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Common.EventContexts;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common;
using Hotfix.Game.UI.Home;
using Tests.Game.Core;
using Tests.UI.Views;

namespace Tests.UI.Common;

public sealed class CoinTests : IDisposable
{
    private const string Folder = "Assets/Bundles/UI/UICommon/Coins/Prefabs/";

    private readonly TestGame _screen = TestGame.WithViews();
    private readonly SceneEntity _island;
    private readonly WindowPanel _owner;

    public CoinTests()
    {
        var saved = new Scene
        {
            SceneId = SceneDef.MainSceneId,
            Level = 5,
            Stars = 4,
            Action = 7,
            LastRecoverTime = Now,
        };
        _island = HotfixApp.Instance().GetEntityManager().CreateEntity<SceneEntity>(new SceneEntityContext(0, saved))!;
        // The end time 0 gives a worker who stays: he is the 1 in 1/1 once the hired one's time is
        // over.
        _island.AddWorker(0);
        HotfixApp.GetModule<SceneModule>().SetCurrentScene(SceneDef.MainSceneId);
        // Added before any counter exists and without an event; the 1000, 1020 and 1050 in the
        // tests start from here.
        HotfixApp.GetModule<PlayerModule>().AddPlayerResources(ResourceType.Gold, 1000, 0, sendEvent: false);
        _owner = _screen.Open<WindowPanel>();
    }

    public void Dispose() => _screen.Dispose();

    private static long Now => HotfixApp.Instance().GetNetworkManager().GetGameServerStamp();

    private T Count<T>(ResourceType type, string template)
        where T : CoinCommon => _screen.Await(_owner.CreateSubView<T>(_owner.Transform, Folder + template, context: type))!;

    [Fact]
    public void A_payment_while_a_gain_flies_counts_nothing_twice_and_the_icon_shrinks_again()
    {
        var gold = Count<CoinAddCommon>(ResourceType.Gold, "CoinAddCommon.prefab");
        var player = HotfixApp.GetModule<PlayerModule>();
        player.AddPlayerResources(ResourceType.Gold, 30, 1000, sendEvent: true);
        // Paid while the gain of 30 is still being shown, so both changes overlap: 1000 + 30 - 10
        // = 1020, and a gain counted twice would give 1050.
        player.SubtractionPlayerResources(ResourceType.Gold, 10);
        _screen.Loop.Seconds(2);
        Assert.Equal("1020", gold.Number.Value);

        player.AddPlayerResources(ResourceType.Gold, 5, 0, sendEvent: true);
        player.SubtractionPlayerResources(ResourceType.Gold, 5); // brings the count back to its start value
        _screen.Loop.Seconds(1);
        Assert.Equal(("1020", 1), (gold.Number.Value, gold.Icon.Transform.LocalScale.X));
    }

    [Fact]
    public void Counts_to_what_there_is()
    {
        var gold = Count<CoinAddCommon>(ResourceType.Gold, "CoinAddCommon.prefab");
        _screen.Loop.Seconds(.2);
        // Caught in the middle of the count: after 0.2 s the number has left 0 but not reached
        // 1000, which it has after 0.6 s.
        Assert.InRange(int.Parse(gold.Number.Value), 1, 999);
        _screen.Loop.Seconds(.4);
        Assert.Equal("1000", gold.Number.Value);
        HotfixApp.GetModule<PlayerModule>().AddPlayerResources(ResourceType.Gold, 10_000_050, 0, sendEvent: false); // the gain's event has not arrived yet
        GameEvents.Dispatch(EventIdDef.ResourcesAddRefresh, new ResourceAddedEventContext(ResourceType.Gold, 7, 50));
        GameEvents.Dispatch(EventIdDef.ResourcesAddRefresh, new ResourceAddedEventContext(ResourceType.Diamond, 7, 7));
        _screen.Loop.Seconds(.6);
        // The counter goes by the amounts in the events, not by the stock: 1000 + 50 = 1050,
        // though the player already holds 10,001,050. The diamond event must not change it.
        Assert.Equal(("1050", 32), (gold.Number.Value, gold.Number.FontSize));
        GameEvents.Dispatch(EventIdDef.ResourcesAddRefresh, new ResourceAddedEventContext(ResourceType.Gold, 7, 10_000_000));
        _screen.Loop.Seconds(.6);
        // With the other 10,000,000 announced the number gets long, and the font drops from 32 to
        // 20.
        Assert.Equal(20, gold.Number.FontSize);
    }

    [Fact]
    public void Energy_tells_when_more_comes()
    {
        var power = Count<CoinAddCommon>(ResourceType.Power, "CoinEnergy.prefab");
        _screen.Loop.Seconds(.6);
        int max = _island.GetCurrentPowerMax();
        Assert.Equal(($"7/{max}", true), (power.Number.Value, power.CutTimeBg.Active));
        Assert.Matches(@"^\d\d:\d\d$", power.TimeVal.Value);
        _island.SetIntProperty(ScenePropertyType.Power, max + 1);
        GameEvents.Dispatch(EventIdDef.RefreshUnlimitedPower);
        _screen.Loop.Seconds(.6);
        // One above the maximum colours the amount and hides the countdown; with 7 it was plain
        // and the countdown was there.
        Assert.Equal(($"<color=#8EEC38>{max + 1}</color>/{max}", false), (power.Number.Value, power.CutTimeBg.Active));
        HotfixApp.GetModule<SceneModule>().AddUnlimitedPowerTime(7200, 0);
        // Read without a loop step, so the switch to unlimited energy must happen within the call;
        // 7200 s give 02:00:00.
        Assert.Equal(("", "02:00:00"), (power.Number.Value, power.TimeVal.Value));
        Assert.True(power.Number.Object.Find("TextUnlimited")!.Active);
    }

    [Fact]
    public void A_hired_islander_leaves_when_the_time_is_over()
    {
        _island.AddWorker(Now + 65);
        var workers = Count<CoinAddCommon>(ResourceType.Worker, "CoinWorker.prefab");
        Assert.Equal(("2/<color=#A5DEF7>2</color>", true), (workers.Number.Value, workers.CutTimeBg.Active));
        _screen.Loop.Seconds(67, step: .5f);
        Assert.Equal(("1/1", false), (workers.Number.Value, workers.CutTimeBg.Active));
    }

    [Fact]
    public void The_way_to_more_opens_with_the_shop()
    {
        _island.SetIntProperty(ScenePropertyType.Level, 2);
        var gold = Count<CoinAddCommon>(ResourceType.Gold, "CoinAddCommon.prefab");
        Assert.True(gold.ButtonAdd.Selected);
        HotfixApp.GetModule<UiBlockingModule>().ChangeLockState(UiBlockType.ShopUi, isUnlocked: true);
        // The open counter follows the lock at once, without a loop step; the button is selected
        // while the shop is locked.
        Assert.False(gold.ButtonAdd.Selected);
    }
}
