using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Modules;

namespace Tests.Game.Player;

/// <summary>A player whose program is killed again and again, at any moment, finds all of the last state that the server has accepted.</summary>
public sealed class KillTests
{
    private const int Kills = 12;

    private static readonly Action<WholeGame, Random>[] _steps =
    [
        (game, random) => game.Player.AddPlayerResources(random.Next(200), random.Next(9)),
        (game, random) => game.Player.SubtractionPlayerResources(ResourceType.Gold, random.Next(150)),
        (game, _) => game.Player.AddPlayAdCount(1),
        (game, random) => game.Player.AddNoAdsTime(random.Next(100)),
        (game, _) => game.Player.AddPlayAdSpiritCount(game.Island.CurrentSceneId, 1),
        (_, random) => AdvertisingUtils.PlayRewardAdFinish((AdvertisingType)random.Next(1, 3)),
        (game, random) => game.Island.AddSceneResources(random.Next(20), random.Next(9), 0, random.Next(4), 0),
        (game, random) => game.Island.AddSceneResources(ResourceType.TicketLow + random.Next(3), 1, 0, null, sendEvent: true),
        (game, random) => game.Island.SubtractionResources(ResourceType.Power, random.Next(30)),
        (game, random) => game.Island.AddUnlimitedPowerTime(random.Next(100), 0),
        (game, random) => game.Island.AddWorker(random.Next(2) * (ServerClock.Now + 1_000_000)),
        (game, random) => game.Island.UseWorker((ulong)random.Next(1, 20)),
        (game, _) => OpenArea(game),
        Drop,
        Drop,
        (game, random) => game.Module<UiBlockingModule>().ChangeLockState(random.GetItems(Enum.GetValues<UiBlockType>(), 1)[0], true),
    ];

    private static readonly int[] _sceneProperties =
    [
        ScenePropertyType.Level,
        ScenePropertyType.Exp,
        ScenePropertyType.Worker,
        ScenePropertyType.Key,
        ScenePropertyType.UnlimitedPowerStartTime,
        ScenePropertyType.UnlimitedPowerDuration,
        ScenePropertyType.TicketLow,
        ScenePropertyType.TicketMiddle,
        ScenePropertyType.TicketHigh,
    ];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Nothing_that_was_accepted_is_ever_lost(int seed)
    {
        var random = new Random(seed);
        using var game = new WholeGame(new() { Seed = seed });
        for (int kill = 0; kill < Kills; kill++)
        {
            Play(game, random);
            game.Seconds(3, step: .1f);
            game.Given.WindowsClosed();
            string saved = Look(game);
            Assert.True(game.Await(game.Module<PlayerSyncModule>().SyncImmediately()));

            // What follows never reaches the server.
            game.ExpectError("Player data upload failed");
            game.Mishaps = _ => new() { Code = WholeGame.Refused };
            Play(game, random);
            game.Kill();
            game.Mishaps = null;
            game.Restart();
            Assert.Equal(saved, Look(game));
        }
    }

    private static void Play(WholeGame game, Random random)
    {
        for (int i = random.Next(40); i >= 0; i--)
        {
            game.Given.WindowsClosed();
            _steps[random.Next(_steps.Length)](game, random);
            game.Step((float)random.NextDouble());
        }
    }

    /// <summary>Describes the island from the live modules, independently of the upload.</summary>
    private static string Look(WholeGame game)
    {
        var (player, scene) = (game.Player, game.Island.CurrentScene!);
        var limits = AdvertisingUtils.AdvertisingDic[AdvertisingType.PowerAd];
        var blocks = game.Module<BlockModule>().GetBlocks().OrderBy(block => (block.Coords.X, block.Coords.Y));
        string[] lines =
        [
            $"{player.Gold} gold, {player.Diamond} diamonds, {player.PlayAdCount} and {player.GetPlayAdSpiritCount(scene.SceneId)} videos",
            $"no videos until {player.NoAdsExpireTime}, {player.GetAdCount(limits.CountKey, limits.CountFunctionId)} left, last at {player.GetAdRecoverTime(limits.TimeKey)}",
            .. _sceneProperties.Select(property => $"{property}: {scene.GetIntProperty(property)} {scene.GetLongProperty(property)}"),
            .. scene.GetWorkers().Select(worker => $"worker {worker.Id} on {worker.ItemIndex} until {worker.Expire}"),
            .. game.Module<AreaModule>().GetAreas(AreaType.All).OrderBy(area => area.Id).Select(area => $"area {area.Id} {area.State}"),
            .. blocks.Select(block => $"{block.Coords} {block.State}"),
            .. game.Items.OrderBy(item => item.EntityId).Select(item => $"{item.EntityId} {item.GoodsId} {item.State} at {item.Location}"),
            .. game.Module<UiBlockingModule>().GetAllLockState(scene.SceneId).Select(state => $"lock {state.Id} {state.IsUnLocked()}"),
        ];
        return string.Join('\n', lines);
    }

    private static void OpenArea(WholeGame game)
    {
        var areas = game.Module<AreaModule>();
        if (areas.GetNextUnlockArea(AreaType.Center) is { } area)
            areas.ActiveArea(area.Id);
    }

    /// <summary>Drags an item that can be seen to where it merges, or else onto any other.</summary>
    private static void Drop(WholeGame game, Random random)
    {
        var items = game.Items.Where(item => item.Movable() && game.FindPoint(item.Location) != null).ToArray();
        if (items.Length == 0)
            return;
        var item = items[random.Next(items.Length)];
        var target = Array.Find(items, other => game.Goods.MergeCheck(item, other.Location, out _)) ?? items[random.Next(items.Length)];
        game.Drag(game.PointOf(item.Location), game.PointOf(target.Location));
    }
}
