/*
 * Tests SceneModule on small tables written here, without a whole game: islands 1 and 4 with five
 * levels each, and two recovery intervals. Enter turns a saved scene into an entity and makes it
 * the current one, which the calls on Scene then work on. Results are checked through the module's
 * properties and through the list of events heard, whose order and numbers count too.
 */
using Clientproto;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Ostrel.Core.Loggers;
using Tests.Framework;
using Tests.Game.Core;
using XlsxConvert.Auto.FunctionConf;
using XlsxConvert.Auto.LevelConf;

namespace Tests.Game.Player;

public sealed class SceneModuleTests : IDisposable
{
    /// <summary>
    /// Seconds per point of energy on the main island and on the festival island, and the amount at
    /// which recovery stops. They go into the tables below, so the expected times follow from them.
    /// </summary>
    private const int Cap = 50,
        Interval = 60,
        FestivalInterval = 10;

    private readonly TestGame _game = new(
        new TestContent()
            .Table(from scene in new[] { 1, 4 } from level in Enumerable.Range(1, 5) select Level(scene, level))
            .Table(
                new FunctionConf_Func_Record { Id = 1, Val = $"{Interval}" },
                new FunctionConf_Func_Record { Id = 68, Val = $"{FestivalInterval}" }
            )
    );

    /// <summary>
    /// Looked up at each use, so it belongs to the game of the current test.
    /// </summary>
    private static SceneModule Scene => HotfixApp.GetModule<SceneModule>();

    /// <summary>
    /// xUnit makes a new instance for each case and disposes of it afterwards, so no case sees the
    /// islands of another.
    /// </summary>
    public void Dispose() => _game.Dispose();

    /// <summary>Five levels of 100 experience; each gives its number in gold and half of that in energy.</summary>
    private static LevelConf_Level_Record Level(int scene, int level) =>
        new()
        {
            Id = scene,
            Level = level,
            Exp = 100,
            LevelMax = level == 1 ? 5 : 0,
            Coin = level,
            Energy = level / 2,
            Limit = Cap,
        };

    /// <summary>
    /// Sets the last recovery to now, so that no energy is credited for time before the test. The
    /// island entered last is the current one; those entered before stay loaded.
    /// </summary>
    private SceneEntity Enter(Scene saved)
    {
        _game.Loop.Step();
        saved.LastRecoverTime = _game.Now;
        var scene = HotfixApp.Instance().GetEntityManager().CreateEntity<SceneEntity>(new SceneEntityContext(saved.ActId, saved))!;
        Scene.SetCurrentScene(saved.SceneId);
        return scene;
    }

    /// <summary>
    /// With 250 experience at level 1, two levels take 100 each and 50 remain at level 3, for 2 + 3
    /// gold. At level 4, 90 + 500 less 100 leaves 490, which level 5 keeps although it is more than
    /// 100. There 1 more changes nothing. The text at the end only explains the case and is
    /// compared with itself.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 99, 1, 99, 0)]
    [InlineData(1, 0, 250, 3, 50, 5, "two levels at once")]
    [InlineData(4, 90, 500, 5, 490, 5, "the last level takes what is left over")]
    [InlineData(5, 490, 1, 5, 490, 0, "and nothing more")]
    public void Experience_raises_the_level(int level, int exp, int gained, int newLevel, int newExp, int gold, string why = "")
    {
        var heard = Heard.Of(EventIdDef.SceneLevelChange, EventIdDef.ResourcesAddRefresh);
        Enter(
            new()
            {
                SceneId = 1,
                Level = level,
                Exp = exp,
            }
        );
        Scene.AddSceneResources(gained, 0, 0, 0, 0);
        Assert.Equal((newLevel, newExp, gold, why), (Scene.CurrentLevel, Scene.CurrentExp, HotfixApp.GetModule<PlayerModule>().Gold, why));
        // Two levels at once are still one event, with the island, the new level and the old one,
        // and it comes before the event of the experience.
        string[] rise = newLevel > level ? [$"SceneLevelChange (1, {newLevel}, {level})"] : [];
        Assert.Equal([.. rise, $"ResourcesAddRefresh Exp {newExp} (+{gained})"], heard);
    }

    [Fact]
    public void What_an_island_holds_is_added_and_taken()
    {
        using var log = new LogRecorder(LogLevelDef.Warning);
        var heard = Heard.Of(EventIdDef.SceneKeyChange, EventIdDef.ResourcesAddRefresh, EventIdDef.ResourcesSubRefresh);
        Enter(
            new()
            {
                SceneId = 4,
                Level = 1,
                Action = 5,
            }
        );
        Scene.AddSceneResources(ResourceType.Key, 3, 0, null, sendEvent: true);
        Scene.AddSceneResources(ResourceType.ActivityPower, 2, 0, null, sendEvent: true);
        // Gold, an amount of 0 and a negative amount are not added: they raise no event, and the
        // three keys stay.
        Scene.AddSceneResources(ResourceType.Gold, 2, 0, null, sendEvent: true);
        Scene.AddSceneResources(ResourceType.Key, 0, 0, null, sendEvent: true);
        Scene.AddSceneResources(ResourceType.Key, -5, 0, null, sendEvent: true);
        // Asking for more than there is takes nothing, so the three keys are still there for the
        // next call.
        Assert.False(Scene.SubtractionResources(ResourceType.Key, 4));
        Assert.True(Scene.SubtractionResources(ResourceType.Key, 3));
        Assert.False(Scene.SubtractionResources(ResourceType.Gold, 0));
        Assert.Equal(
            [
                "SceneKeyChange",
                "ResourcesAddRefresh Key 3 (+3)",
                "ResourcesAddRefresh Power 7 (+2)",
                "SceneKeyChange",
                "ResourcesSubRefresh Key 0 (-3)",
            ],
            heard
        );
        // Of all these calls, just one leaves a line at warning level or above.
        Assert.Single(log.Lines);
    }

    [Fact]
    public void Energy_comes_back_on_all_islands()
    {
        // Entered first, so it recovers in the background while the main island is the current
        // one.
        var festival = Enter(
            new()
            {
                SceneId = 4,
                Level = 1,
                Action = Cap - 2,
            }
        );
        Enter(
            new()
            {
                SceneId = 1,
                Level = 1,
                Action = 10,
            }
        );
        Scene.ActiveRecoverTimer();
        Assert.True(Scene.TryCalcRecoverFullPhysicalTime(out long end));
        // From 10 to 50 are 40 points at 60 seconds each, so 2400 seconds from now.
        Assert.Equal(_game.Now + (Cap - 10) * Interval, end);
        _game.Loop.Seconds(Interval + 1, .5f);
        // In 61 seconds the main island gains one point. The festival island needs only 20 seconds
        // for its two missing points and then stops at the cap.
        Assert.Equal((11, Cap), (Scene.CurrentPower, festival.GetIntProperty(ScenePropertyType.Power)));

        // Energy above the cap is kept, and recovery waits until it is below.
        Scene.AddSceneResources(0, Cap, 0, 0, 0);
        // Time for two more points, yet the energy stays at 11 + 50 = 61, and there is no time at
        // which it will be full.
        _game.Loop.Seconds(2 * Interval, .5f);
        Assert.Equal(Cap + 11, Scene.CurrentPower);
        Assert.False(Scene.TryCalcRecoverFullPhysicalTime(out _));
    }

    [Fact]
    public void Unlimited_energy_costs_none()
    {
        Enter(
            new()
            {
                SceneId = 1,
                Level = 1,
                Action = 20,
            }
        );
        var heard = Heard.Of(EventIdDef.RefreshUnlimitedPower, EventIdDef.ResourcesSubRefresh);
        Assert.False(Scene.HaveEnoughPhysical(21));
        // The times add up: 20 and then 10 seconds end 30 from now. The second argument only comes
        // back in the event.
        Scene.AddUnlimitedPowerTime(20, 5);
        Scene.AddUnlimitedPowerTime(10, 6);
        Assert.Equal(_game.Now + 30, Scene.UnlimitedPowerExpireTime);
        Assert.True(Scene.HaveEnoughPhysical(21));
        Assert.True(Scene.SubtractionResources(ResourceType.Power, 20));
        Assert.False(Scene.SubtractionResources(ResourceType.Power, 21));
        Assert.Equal(20, Scene.CurrentPower);
        // Passes the end after 30 seconds, which is announced by the event without a number. From
        // then on energy is spent again, 20 - 15 = 5.
        _game.Loop.Seconds(32, .5f);
        Assert.False(Scene.HaveEnoughPhysical(21));
        Assert.True(Scene.SubtractionResources(ResourceType.Power, 15));
        Assert.Equal(
            [
                "RefreshUnlimitedPower 5",
                "RefreshUnlimitedPower 6",
                "ResourcesSubRefresh Power 0 (-20)",
                "RefreshUnlimitedPower",
                "ResourcesSubRefresh Power 5 (-15)",
            ],
            heard
        );
    }

    [Fact]
    public void Workers_are_put_to_work_and_leave_when_their_time_is_over()
    {
        var scene = Enter(new() { SceneId = 1, Level = 1 });
        // There are no workers yet, so neither putting one to work nor changing an end time can
        // succeed.
        Assert.False(Scene.UseWorker(7));
        Assert.False(Scene.SetWorkerExpireTime(1));
        // An end time of 0 means that the worker stays, while the next one leaves at the given
        // time.
        Scene.AddWorker(0);
        Scene.AddWorker(_game.Now + 10);
        Assert.Equal((2, 2), (Scene.CurrentWorker, Scene.GetCurrentSceneFreeWorkerCount()));
        Assert.True(Scene.SetWorkerExpireTime(_game.Now + 20));
        Assert.True(Scene.UseWorker(7));
        // A busy worker carries the index of its item, a free one carries 0.
        Assert.Equal([7, 0], scene.GetWorkers().Select(worker => (int)worker.ItemIndex));
        Scene.WorkerCompleted(7);
        // Reaches the extended end exactly, and that is already enough for the worker to leave.
        // The one without an end remains.
        _game.Now += 20;
        Scene.CheckExpireWorker();
        Assert.Equal(1, Scene.CurrentWorker);
    }
}
