using Clientproto;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Xunit.Abstractions;

namespace Tests.Game.Player;

/// <summary>A player whose program is killed again and again, at any moment, finds the last state again that the server has accepted: all of it.</summary>
public sealed class KillTests(ITestOutputHelper output) : IDisposable
{
    private const int Kills = 12;

    private static readonly int[] _islands = [SceneDef.MainSceneId, SceneDef.MysterySceneId];

    private static readonly Action<Random>[] _steps =
    [
        random => PlayedGame.Player.AddPlayerResources(random.Next(200), random.Next(9)),
        random => PlayedGame.Player.SubtractionPlayerResources(ResourceType.Gold, random.Next(150)),
        random => PlayedGame.Player.AddPlayAdCount(1),
        random => PlayedGame.Player.AddNoAdsTime(random.Next(100)),
        random => PlayedGame.Player.AddPlayAdSpiritCount(PlayedGame.Scene.CurrentSceneId, 1),
        random => AdvertisingUtils.PlayRewardAdFinish((AdvertisingType)random.Next(1, 3)),
        random => PlayedGame.Scene.AddSceneResources(random.Next(60), random.Next(9), 0, random.Next(4), 0),
        random => PlayedGame.Scene.AddSceneResources(ResourceType.TicketHigh, 1, 0, null, sendEvent: true),
        random => PlayedGame.Scene.SubtractionResources(ResourceType.Power, random.Next(30)),
        random => PlayedGame.Scene.AddUnlimitedPowerTime(random.Next(100), 0),
        random => PlayedGame.Scene.AddWorker(random.Next(2) * (PlayedGame.Now + 1_000_000)),
        random => PlayedGame.Scene.UseWorker((ulong)random.Next(1, 20)),
        random => OpenArea(),
        random => Drop(random),
        random => Drop(random),
        random => Drop(random),
        random => OpenBlock(Pick(random, HotfixApp.GetModule<BlockModule>().GetBlocks())!),
        random => HotfixApp.GetModule<UiBlockingModule>().ChangeLockState(Pick(random, Enum.GetValues<UiBlockType>()), true),
    ];

    private static readonly int[] _sceneProperties =
    [
        ScenePropertyType.Level,
        ScenePropertyType.Exp,
        ScenePropertyType.Worker,
        ScenePropertyType.Key,
        ScenePropertyType.UnlimitedPowerStartTime,
        ScenePropertyType.UnlimitedPowerDuration,
        ScenePropertyType.TicketHigh,
    ];

    private readonly Backend _backend = new();

    private static IEnumerable<GoodsEntity> Items =>
        HotfixApp
            .GetModule<GoodsModule>()
            .GetAllGoods()
            .Select(id => HotfixApp.Instance().GetEntityManager().GetEntity<GoodsEntity>(EntityType.Goods, id)!);

    public void Dispose() => _backend.Dispose();

    [Fact]
    public void Nothing_that_was_accepted_is_ever_lost()
    {
        int seed = int.TryParse(Environment.GetEnvironmentVariable("SEED"), out int given) ? given : Random.Shared.Next();
        output.WriteLine($"SEED={seed}");
        var random = new Random(seed);
        using (var game = new PlayedGame(_backend))
            Assert.True(
                game.Wait(
                    HotfixApp
                        .Instance()
                        .GetNetworkManager()
                        .SendHttpRequest<C2S_SetData, S2C_SetData>(ID.SetData, new() { SetData = Grow(PlayedGame.State) }, default)
                ).Ok
            );

        (int Island, string Seen)? before = null;
        for (int kill = 0; kill < Kills; kill++)
        {
            // As if the program had been started in the moment of its last upload: so no time has passed that would change the state.
            _backend.Clock.Now = _backend.Accepted[^1].Time;
            using var game = new PlayedGame(_backend);
            foreach (int island in _islands)
                if (_backend.Accepted.LastOrDefault(upload => upload.State.Scene.SceneId == island) is { } last)
                {
                    game.Visit(island);
                    AssertSame(Expected(last), PlayedGame.State, sinceThen: _backend.Clock.Now - last.Time);
                    if (before?.Island == island)
                        Assert.Equal(before.Value.Seen, Look());
                }
            Play(game, random);
            before = random.Next(2) == 0 ? Save(game) : null;
            Thread.Sleep(random.Next(4));
        }
        var states = _backend.Accepted.Select(upload => upload.State).ToList();
        output.WriteLine(
            $"{states.Count} uploads, {states[^1].ItemIndex} items made, {states.Max(state => state.Scene.AreaList.Count)} areas open"
        );
        Assert.InRange(states.Count, Kills, int.MaxValue);
    }

    private static void Play(PlayedGame game, Random random)
    {
        game.Visit(SceneDef.MainSceneId);
        PlayedGame.Arrive();
        for (int i = random.Next(150); i >= 0; i--)
        {
            _steps[random.Next(_steps.Length)](random);
            game.Step(random.NextDouble());
            if (random.Next(20) == 0)
                Thread.Sleep(1);
            if (random.Next(60) == 0 && game.Wait(PlayedGame.Sync.SyncImmediately()))
            {
                game.Visit(Pick(random, _islands));
                PlayedGame.Arrive();
            }
        }
        // The kill may come before the server has the last state, or before the player knows that it has.
        if (random.Next(2) == 0)
            PlayedGame.Sync.SyncImmediately();
    }

    /// <summary>The player has seen this, and that it was saved.</summary>
    private static (int, string) Save(PlayedGame game)
    {
        string seen = Look();
        Assert.True(game.Wait(PlayedGame.Sync.SyncImmediately()));
        return (PlayedGame.Scene.CurrentSceneId, seen);
    }

    /// <summary>What the game itself says of the island on screen, whatever an upload makes of it.</summary>
    private static string Look()
    {
        var (player, scene) = (PlayedGame.Player, PlayedGame.Scene.CurrentScene!);
        var limits = AdvertisingUtils.AdvertisingDic[AdvertisingType.PowerAd];
        var blocks = HotfixApp.GetModule<BlockModule>().GetBlocks().OrderBy(block => (block.Coords.X, block.Coords.Y));
        string[] lines =
        [
            $"{player.Gold} gold, {player.Diamond} diamonds, {player.PlayAdCount} and {player.GetPlayAdSpiritCount(scene.SceneId)} videos",
            $"no videos until {player.NoAdsExpireTime}, {player.GetAdCount(limits.CountKey, 0)} left, last at {player.GetAdRecoverTime(limits.TimeKey)}",
            .. _sceneProperties.Select(property => $"{property}: {scene.GetIntProperty(property)} {scene.GetLongProperty(property)}"),
            .. scene.GetWorkers().Select(worker => $"worker {worker.Id} on {worker.ItemIndex} until {worker.Expire}"),
            .. HotfixApp
                .GetModule<AreaModule>()
                .GetAreas(AreaType.All)
                .OrderBy(area => area.Id)
                .Select(area => $"area {area.Id} {area.State}"),
            .. blocks.Select(block => $"{block.Coords} {block.State}"),
            .. Items.OrderBy(item => item.EntityId).Select(item => $"{item.EntityId} {item.GoodsId} {item.State} at {item.Location}"),
            .. HotfixApp
                .GetModule<UiBlockingModule>()
                .GetAllLockState(scene.SceneId)
                .Select(state => $"lock {state.Id} {state.IsUnLocked()}"),
        ];
        return string.Join('\n', lines);
    }

    /// <summary>What belongs to the whole game comes with the last upload, whichever island was on screen.</summary>
    private SetData Expected(Backend.Upload island)
    {
        var state = _backend.Accepted[^1].State.Clone();
        var last = state.Scene;
        state.Scene = island.State.Scene.Clone();
        (state.Scene.MainTask, state.Scene.DayTask, state.Scene.GameTaskData, state.Scene.AccUseAction) = (
            last.MainTask,
            last.DayTask,
            last.GameTaskData,
            last.AccUseAction
        );
        return state;
    }

    /// <summary>Energy may have come back since then, and the two clocks may differ by a second.</summary>
    private static void AssertSame(SetData expected, SetData actual, long sinceThen)
    {
        Assert.InRange(
            actual.Scene.Action - expected.Scene.Action,
            0,
            1 + sinceThen / FunctionUtils.GetIntValue(FunctionIdDef.PowerRecoverTime)
        );
        foreach (var state in new[] { expected, actual })
            (state.MessageID, state.Scene.Action, state.Scene.LastRecoverTime) = (0, 0, 0);
        Assert.Equal(JsonUtils.PrettyPrint(expected), JsonUtils.PrettyPrint(actual));
    }

    private static void OpenArea()
    {
        var areas = HotfixApp.GetModule<AreaModule>();
        if (areas.GetNextUnlockArea(AreaType.Center) is { } area)
            areas.ActiveArea(area.Id);
    }

    private static void OpenBlock(Hotfix.Game.Modules.Block block)
    {
        block.State = BlockState.Open;
        if (HotfixApp.GetModule<AreaModule>().GetArea(block.AreaId) is { State: AreaState.Activated } area)
            HotfixApp.GetModule<GoodsModule>().ActivateGoodsByArea(area, sendRefreshEvent: false);
    }

    /// <summary>Drops an item where it merges, if anywhere.</summary>
    private static void Drop(Random random)
    {
        var goods = HotfixApp.GetModule<GoodsModule>();
        var items = Items.Where(item => item.Movable()).ToList();
        if (Pick(random, items) is not { } item)
            return;
        var cells = items.Select(other => other.Location).Where(cell => goods.MergeCheck(item, cell, out _)).ToList();
        if (cells.Count == 0)
            cells = [.. HotfixApp.GetModule<BlockModule>().GetBlocks().Select(block => block.Coords)];
        GameEvents.Dispatcher.DispatchVote(
            (int)SysEventIdDef.GoodsMovingEnd,
            new GoodsViewMovingContext(item.EntityId, default, item.Location, Pick(random, cells))
        );
    }

    private static T? Pick<T>(Random random, IEnumerable<T> from) =>
        from.ToArray() is { Length: > 0 } all ? all[random.Next(all.Length)] : default;

    /// <summary>Something in every part of the state, also in those of features that do not exist yet.</summary>
    private static SetData Grow(SetData state)
    {
        var scene = state.Scene;
        scene.Handbook[1101001] = true;
        scene.Orders[1] = new() { Id = 1, Recipe = 3 };
        scene.Materials[1121001] = 5;
        scene.ExpBooks[1] = 6;
        scene.Attrs[101] = new() { Level = 2 };
        scene.AttrsUp[101] = 7;
        scene.Sprite.AppearCount = 2;
        scene.ShopData.ShopBuyData[1] = 3;
        scene.ActionShop.HighActionBuyTimes = 4;
        scene.MainTask.Tasks[10001] = new() { Id = 10001, Progress = 1 };
        scene.DayTask.Day = 2;
        scene.GameTaskData.Day = 3;
        scene.AccUseAction = 100;
        state.AccUseDiamond = 9;
        state.TimeGifts[1] = 1_700_000_000;
        state.SceneBubbles[1] = new()
        {
            BubbleIndex = 2,
            Bubbles =
            {
                [2] = new()
                {
                    Index = 2,
                    Ids = { 1101001 },
                    Nums = { 1 },
                },
            },
        };
        state.GuideIds[1] = true;
        state.CurGuideIds.Add(2);
        state.ArrowIds[1] = 2;
        state.Praise = new() { PraiseList = { 1 } };
        state.Records[1] = new() { Buys = { [101] = 2 } };
        state.PayedGifts.Add(
            new PayedGift
            {
                ShopType = 1,
                GiftId = 101,
                OrderId = "order",
                Shipped = true,
            }
        );
        state.ActDataList.Add(
            new ActData
            {
                ActId = 61,
                OpenTime = 1_700_000_000,
                CommActData = new() { CurProgress = 8 },
            }
        );
        return state;
    }
}
