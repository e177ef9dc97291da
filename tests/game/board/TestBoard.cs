using Clientproto;
using Game;
using Game.Constant;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Engine.Module;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Common.EventContexts;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;

namespace Tests.Game.Board;

/// <summary>The main island with the shipped tables, without views and without a server.</summary>
internal sealed class TestBoard : IDisposable
{
    // A few goods of the real island.
    public const int Brick = 1101001,
        BrickStack = 1101002,
        Shed = 1101004,
        ShedSite = 1101051,
        Penny = 1181001,
        PennyRoll = 1181002,
        Chest = 1151001,
        OatField = 1111003,
        OatSprout = 1111002,
        Birch = 1132003,
        Quarry = 1141001,
        QuarryRest = 1141002,
        Driftwood = 1131001,
        Bramble = 1136001;

    private static readonly EventIdDef[] _loading =
    [
        EventIdDef.LoadScenePriority10,
        EventIdDef.LoadScenePriority20,
        EventIdDef.LoadScenePriority30,
        EventIdDef.LoadScenePriority40,
        EventIdDef.LoadScenePriority50,
    ];

    /// <summary>Loads the saved island, or that of a new player.</summary>
    public TestBoard(Scene? saved = null)
    {
        GameApp.Instance().Initialize();
        Assert.True(HotfixApp.Instance().Start().IsCompletedSuccessfully);
        Wait(1_700_000_000); // without a server the clock begins at 0, which stands for "never"
        RandomUtils.SetRandSeed(1);
        foreach (var eventId in Enum.GetValues<EventIdDef>())
            GameEvents.Dispatcher.AddEventListener(e => Events.Add((eventId, e.GetContext())), (int)eventId);
        Load(
            saved
                ?? new()
                {
                    SceneId = SceneDef.MainSceneId,
                    Level = 1,
                    Action = 500,
                    WorkerList = { new Clientproto.Worker { Id = 1 } },
                    WorkerIndex = 1,
                }
        );
        HotfixApp.GetModule<SceneModule>().SetCurrentScene(SceneDef.MainSceneId);
        Events.Clear();
    }

    public TestLoop Loop { get; } = new(content: true);
    public GoodsModule Goods => HotfixApp.GetModule<GoodsModule>();

    /// <summary>Every event raised, with its payload.</summary>
    public List<(EventIdDef Id, object? Context)> Events { get; } = [];

    public IEnumerable<GoodsEntity> Items => Goods.GetAllGoods().Select(id => Find(id)!);

    /// <summary>The open cells of the first beach.</summary>
    public List<Cell> OpenCells =>
        [
            .. HotfixApp
                .GetModule<BlockModule>()
                .GetAreaBlocks(101)
                .Where(block => block.State == BlockState.Open)
                .Select(block => block.Coords),
        ];

    public static GoodsEntity? Find(ulong entityId) =>
        HotfixApp.Instance().GetEntityManager().GetEntity<GoodsEntity>(EntityType.Goods, entityId);

    public GoodsEntity? At(int x, int y) => Find(Goods.GetGoodsByLocation(new(x, y)));

    public GoodsEntity Put(int goodsId, int x, int y)
    {
        Loop.Step(); // installs the loop's synchronization context, or the test would wait for the async work started here
        var item = Goods.CreateGoodsEntity(goodsId, new(x, y));
        Assert.Equal(new Cell(x, y), item?.Location);
        return item!;
    }

    /// <summary>Removes all items.</summary>
    public TestBoard Clear()
    {
        foreach (var item in Items.ToList())
            Goods.RemoveSingleGoods(item, isDirect: true);
        Events.Clear();
        return this;
    }

    /// <summary>Fills all open cells except the given ones.</summary>
    public void Fill(int goodsId, params Cell[] free)
    {
        Loop.Step();
        foreach (var cell in OpenCells.Except(free).Where(cell => Goods.GetGoodsByLocation(cell) == 0))
            Goods.CreateGoodsEntity(goodsId, cell);
    }

    /// <summary>Asks the drop vote as the end of a drag does. True when the item may stay.</summary>
    public bool Drop(GoodsEntity item, int x, int y) =>
        GameEvents.Dispatcher.DispatchVote(
            (int)SysEventIdDef.GoodsMovingEnd,
            new GoodsViewMovingContext(item.EntityId, default, item.Location, new(x, y))
        );

    public void Wait(long seconds)
    {
        var network = HotfixApp.Instance().GetNetworkManager();
        network.SetStampOffset(network.GetGameServerStamp() + seconds - network.GetRealGameServerStamp());
    }

    /// <summary>The state that an upload would hold.</summary>
    public static SetData Save()
    {
        var state = new SetData { Scene = new() { SceneId = HotfixApp.GetModule<SceneModule>().CurrentSceneId } };
        foreach (var module in HotfixApp.Instance().GetModuleManager().GetModules<ISavesState>())
            module.Save(state);
        return state;
    }

    /// <summary>Every item holds its cells, and no cell is held by anything else.</summary>
    public void AssertSound()
    {
        foreach (var item in Items)
            Assert.All(item.CalculateOccupiedPositions(), cell => Assert.Equal(item.EntityId, Goods.GetGoodsByLocation(cell)));
        int held = HotfixApp.GetModule<BlockModule>().GetBlocks().Count(block => Goods.GetGoodsByLocation(block.Coords) != 0);
        Assert.Equal(held, Items.Sum(item => item.CalculateOccupiedPositions().Count()));
    }

    public static void Load(Scene scene)
    {
        HotfixApp.Instance().GetEntityManager().CreateEntity<SceneEntity>(new SceneEntityContext(0, scene));
        foreach (var step in _loading)
            GameEvents.Dispatch(step, new LoadSceneContext(FirstLoad: true, EnterGame: true, scene));
    }

    public void Dispose()
    {
        HotfixApp.Instance().Destroy();
        GameApp.Instance().Destroy();
        Loop.Dispose();
    }
}
