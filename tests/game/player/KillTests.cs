using Clientproto;
using Game;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using XlsxConvert.Auto.FogConf;
using Xunit.Abstractions;

namespace Tests.Game.Player;

/// <summary>A player whose program is killed again and again, at any moment, finds the last state again that the server has accepted: all of it.</summary>
public sealed class KillTests(ITestOutputHelper output) : IDisposable
{
    private const int FirstArea = 101, Kills = 12;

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
        random => Pick(random, HotfixApp.GetModule<BlockModule>().GetBlocks())?.State = BlockState.Open,
        random => HotfixApp.GetModule<UiBlockingModule>().ChangeLockState(Pick(random, Enum.GetValues<UiBlockType>()), true),
    ];

    private readonly Backend _backend = new();

    public void Dispose() => _backend.Dispose();

    [Fact]
    public void Nothing_that_was_accepted_is_ever_lost()
    {
        int seed = int.TryParse(Environment.GetEnvironmentVariable("SEED"), out int given) ? given : Random.Shared.Next();
        output.WriteLine($"SEED={seed}");
        var random = new Random(seed);
        using (var game = new PlayedGame(_backend))
            Assert.True(game.Wait(HotfixApp.Instance().GetNetworkManager()
                .SendHttpRequest<C2S_SetData, S2C_SetData>(ID.SetData, new() { SetData = Grow(PlayedGame.State) }, default)).Ok);

        for (int kill = 0; kill < Kills; kill++)
        {
            // As if the program had been started in the moment of its last upload: so no time has passed that would change the state.
            _backend.Clock.Now = _backend.Accepted[^1].Time;
            using var game = new PlayedGame(_backend);
            foreach (int island in _islands)
                if (_backend.Accepted.LastOrDefault(upload => upload.State.Scene.SceneId == island) is { } last)
                {
                    game.Visit(island);
                    Assert.Equal(Comparable(Expected(last), last.Time), Comparable(PlayedGame.State, last.Time));
                }
            Play(game, random);
        }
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
        Thread.Sleep(random.Next(4));
    }

    /// <summary>What belongs to the whole game comes with the last upload, whichever island was on screen.</summary>
    private SetData Expected(Backend.Upload island)
    {
        var state = _backend.Accepted[^1].State.Clone();
        var last = state.Scene;
        state.Scene = island.State.Scene.Clone();
        (state.Scene.MainTask, state.Scene.DayTask, state.Scene.GameTaskData, state.Scene.AccUseAction) =
            (last.MainTask, last.DayTask, last.GameTaskData, last.AccUseAction);
        return state;
    }

    /// <summary>A state as text, a line for each value. Energy that came back while the player was elsewhere is no loss.</summary>
    private string Comparable(SetData state, long time)
    {
        state = state.Clone();
        state.MessageID = 0;
        if (time != _backend.Accepted[^1].Time)
            state.Scene.Action = 0;
        state.Scene.LastRecoverTime = 0;
        return JsonUtils.PrettyPrint(state);
    }

    private static void OpenArea()
    {
        var areas = HotfixApp.GetModule<AreaModule>();
        if (areas.GetNextUnlockArea(AreaType.Center) is { } area)
            areas.ActiveArea(area.Id);
    }

    private static T? Pick<T>(Random random, IEnumerable<T> from) => from.ToArray() is { Length: > 0 } all ? all[random.Next(all.Length)] : default;

    /// <summary>A first area full of items, and something in every other part of the state, also in those of features that do not exist yet.</summary>
    private static SetData Grow(SetData state)
    {
        var scene = state.Scene;
        scene.AreaList.Add(new Clientproto.Area { Id = FirstArea });
        var tiles = new List<FogConf_Tile_Record>();
        GameApp.Instance().GetConfigReader().TraverseRecords<FogConf_Tile_Record>("Area", FirstArea, tiles.Add);
        foreach (var tile in tiles.OrderBy(tile => (tile.PosX, tile.PosY)))
        {
            scene.BlockList.Add(new Clientproto.Block { AreaId = FirstArea, Pos = new() { PosX = tile.PosX, PosY = tile.PosY }, State = tile.State });
            if (tile.State == 0 && scene.ItemList.Count < 20)
                scene.ItemList.Add(GoodsUtils.ExportServerDataFromGoodsEntity(
                    HotfixApp.Instance().GetEntityManager().CreateEntity<GoodsEntity>(new GoodsEntityContext(1101001, new(tile.PosX, tile.PosY)))!));
        }
        state.ItemIndex = GoodsEntity.GetStartIndex();
        scene.Handbook[1101001] = true;
        scene.Orders[1] = new() { Id = 1, Recipe = 3 };
        scene.Materials[1] = 5;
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
        state.SceneBubbles[1] = new() { BubbleIndex = 2, Bubbles = { [2] = new() { Index = 2, Ids = { 1101001 }, Nums = { 1 } } } };
        state.GuideIds[1] = true;
        state.CurGuideIds.Add(2);
        state.ArrowIds[1] = 2;
        state.Praise = new() { PraiseList = { 1 } };
        state.Records[1] = new() { Buys = { [101] = 2 } };
        state.PayedGifts.Add(new PayedGift { ShopType = 1, GiftId = 101, OrderId = "order", Shipped = true });
        state.ActDataList.Add(new ActData { ActId = 61, OpenTime = 1_700_000_000, CommActData = new() { CurProgress = 8 } });
        return state;
    }
}
