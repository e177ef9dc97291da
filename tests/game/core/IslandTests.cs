/*
 * Tests the entities behind an island: energy that recovers with time, workers that expire, heroes
 * that gain levels, and the manager that holds them all. xUnit builds a new instance for each
 * test, so the field initializer starts a fresh game on hand-written rows before the test body
 * runs, and Dispose shuts it down. The tests create entities through the running game's entity
 * manager and move time by setting its clock.
 */
using Clientproto;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Common.EventContexts;
using Hotfix.Game.Entities;
using Ostrel.Core.Loggers;
using Tests.Framework;
using XlsxConvert.Auto.FunctionConf;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.LevelConf;
using XlsxConvert.Auto.NpcConf;

namespace Tests.Game.Core;

public sealed class IslandTests : IDisposable
{
    private const long Start = TestGame.StartTime;

    /// <summary>
    /// The numbers asserted below are worked out from these rows. Tables not listed here are
    /// written empty. Scene 1 recovers one energy per 300 seconds up to Limit 100; scene 4 takes
    /// the activity interval of 0. Level 3 has no Exp, so experience takes a hero no further.
    /// </summary>
    private readonly TestGame _game = new(
        new TestContent()
            .Table<LevelConf_Level_Record>(
                new()
                {
                    Id = 1,
                    Level = 1,
                    Limit = 100,
                },
                new()
                {
                    Id = 4,
                    Level = 1,
                    Limit = 100,
                }
            )
            .Table<FunctionConf_Func_Record>(
                new() { Id = FunctionIdDef.PowerRecoverTime, Val = "300" },
                new() { Id = FunctionIdDef.ActivityPowerRecoverTime, Val = "0" }
            )
            .Table<GoodsConf_Goods_Record>(
                new GoodsConf_Goods_Record
                {
                    Id = 17,
                    GoodType = 17,
                    Size = 1,
                    MergeTime = 60,
                }
            )
            .Table<NpcConf_Npc_Record>(
                new NpcConf_Npc_Record
                {
                    NpcId = 3,
                    Attribute1 = 101,
                    Value1 = 5,
                    Attribute2 = 103,
                    Value2 = 6,
                    Attribute3 = 7,
                    Value3 = 8,
                }
            )
            .Table<NpcConf_ExpUp_Record>(
                new NpcConf_ExpUp_Record
                {
                    NpcId = 3,
                    Attribute1 = 101,
                    Up1 = 2,
                    Attribute2 = 106,
                    Up2 = 1,
                    Attribute3 = 102,
                }
            )
            .Table<NpcConf_Level_Record>(new() { Level = 1, Exp = 100 }, new() { Level = 2, Exp = 200 }, new() { Level = 3 })
    );

    public void Dispose() => _game.Dispose();

    private static SceneEntity Island(Scene scene) =>
        HotfixApp.Instance().GetEntityManager().CreateEntity<SceneEntity>(new SceneEntityContext(0, scene))!;

    /// <summary>
    /// In the first case 1000 seconds hold three intervals of 300, so 10 becomes 13 and the odd 100
    /// seconds stay credited through Start - 100. The second adds the same three but stops at 100.
    /// Energy at or above the limit keeps its value, even 150, and its time moves to Start, so no
    /// credit builds up while it is full.
    /// </summary>
    [Theory]
    [InlineData(1, 10, Start - 1000, 13, Start - 100)]
    [InlineData(1, 99, Start - 1000, 100, Start - 100)]
    [InlineData(1, 100, Start - 1000, 100, Start)]
    [InlineData(1, 150, Start - 1000, 150, Start)]
    [InlineData(1, 10, Start + 1000, 10, Start)] // a clock that was set back
    [InlineData(4, 10, Start - 1000, 10, Start - 1000)] // an interval of 0
    public void Energy_comes_back_while_nobody_plays(int sceneId, int saved, long since, int energy, long newSince)
    {
        var island = Island(
            new()
            {
                SceneId = sceneId,
                Level = 1,
                Action = saved,
                LastRecoverTime = since,
            }
        );
        Assert.Equal(
            (energy, newSince),
            (island.GetIntProperty(ScenePropertyType.Power), island.GetLongProperty(ScenePropertyType.LastPowerRecoverTime))
        );
    }

    [Fact]
    public void Workers_work_and_leave()
    {
        // The site has to exist before the island, because worker 3 refers to it by EntityId.
        var site = HotfixApp.Instance().GetEntityManager().CreateEntity<GoodsEntity>(new GoodsEntityContext(17, default))!;
        site.SetLongProperty(GoodsPropertyType.StartWorkerTime, Start);
        var island = Island(
            new()
            {
                SceneId = 1,
                Level = 1,
                WorkerIndex = 7,
                WorkerList =
                {
                    new Clientproto.Worker { Id = 1 },
                    new Clientproto.Worker { Id = 2, Expire = Start - 1 },
                    new Clientproto.Worker
                    {
                        Id = 3,
                        Expire = Start + 30,
                        ItemId = site.EntityId,
                    },
                },
            }
        );
        // Worker 2 ended a second before Start and is dropped while the island is created.
        Assert.Equal([1, 3], island.GetWorkers().Select(worker => worker.Id));
        // Ids continue from WorkerIndex, so 7 gives 8. Workers 1 and 8 are free and 3 is at the
        // site, hence 2.
        Assert.Equal((8, 2), (island.AddWorker(0).Id, island.GetFreeWorkCount()));
        Assert.True(island.ContainsBuyWorker(out long expire) && expire == Start + 30);

        // The worker has expired but is still busy.
        _game.Now = Start + 40;
        island.CheckExpireWorker();
        Assert.Equal(3, island.GetIntProperty(ScenePropertyType.Worker));
        // Finishing the job is what lets worker 3 go; the check above still counted it ten seconds
        // past its end.
        island.WorkerCompleted(site.EntityId);
        Assert.Equal([1, 8], island.GetWorkers().Select(worker => worker.Id));
        // No worker with an end time is left to extend: 1 has none and 8 was added with 0.
        Assert.False(island.SetWorkerExpireTime(Start + 100));
    }

    [Fact]
    public void Heroes_learn()
    {
        var heroes = HotfixApp.Instance().GetEntityManager();
        var hero = heroes.CreateEntity<HeroEntity>(new HeroEntityContext(3, 1, 20))!;
        HeroUpgradeContext? upgrade = null;
        GameEvents.Dispatcher.AddEventListener(e => upgrade = (HeroUpgradeContext)e.GetContext()!, (int)EventIdDef.NpcUpgrade);

        // 20 + 130 = 150 experience, and level 1 costs 100, which leaves 50 at level 2. Attribute
        // 101 grows from 5 to 7, 103 has no growth and stays 6, and 106 has no base value, so it
        // goes from 0 to 1.
        hero.AddExp(130);
        Assert.Equal(
            (2, 50, 7, 6, 1),
            (
                hero.GetValue(NpcPropertyType.Level),
                hero.GetValue(NpcPropertyType.Exp),
                hero.GetValue(101),
                hero.GetValue(103),
                hero.GetValue(106)
            )
        );
        // Attribute 102 has no growth amount, so it is not reported as a change.
        Assert.Equal(new Dictionary<int, int> { [101] = 2, [106] = 1 }, upgrade!.PropertyChangeDic);
        // 50 + 1000 covers the 200 for level 2; at level 3 the surplus is dropped.
        hero.AddExp(1000);
        Assert.Equal((3, 0), (hero.GetValue(NpcPropertyType.Level), hero.GetValue(NpcPropertyType.Exp)));

        // Four levels of growth are applied at creation: 5 + 4 * 2 = 13, although the level table
        // ends at 3.
        Assert.Equal(13, heroes.CreateEntity<HeroEntity>(new HeroEntityContext(3, 5, 0))!.GetValue(NpcPropertyType.Build));
        _game.Loop.ExpectErrors();
        using var log = new LogRecorder(LogLevelDef.Warning);
        Assert.Null(heroes.CreateEntity<HeroEntity>(new HeroEntityContext(99, 1, 0)));
        Assert.Equal(["Cannot find NpcConf_Npc_Record by NpcId:99!"], _game.Loop.Errors);
    }

    [Fact]
    public void Entities_are_kept_by_type_and_id()
    {
        var entities = HotfixApp.Instance().GetEntityManager();
        entities.DestroyAllEntities();
        Assert.Empty(entities.GetEntities<EntityBase>(EntityType.Player));
        var first = entities.CreateEntity<PlayerEntity>()!;
        var second = entities.CreateEntity<PlayerEntity>()!;
        Assert.Equal(first.EntityId + 1, second.EntityId);
        Assert.Same(second, entities.GetEntity<PlayerEntity>(EntityType.Player, second.EntityId));
        // The entity type and the requested class must both fit; a mismatch in either gives null
        // instead of a cast error.
        Assert.Null(entities.GetEntity<PlayerEntity>(EntityType.Scene, second.EntityId));
        Assert.Null(entities.GetEntity<SceneEntity>(EntityType.Player, second.EntityId));
        entities.DestroyEntity(first);
        entities.DestroyEntity(first);
        Assert.Same(second, entities.GetSingleEntity(EntityType.Player));

        // Int and long properties are stored apart, so key 5 holds both. Key 6 was not set and
        // yields the given default, 7.
        second.SetIntProperty(5, int.MinValue);
        second.SetLongProperty(5, long.MaxValue);
        Assert.Equal((int.MinValue, long.MaxValue, 7), (second.GetIntProperty(5), second.GetLongProperty(5), second.GetIntProperty(6, 7)));
    }
}
