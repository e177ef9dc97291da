using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Holds the cells of the loaded islands. Methods without a scene id use the current island.</summary>
public sealed partial class BlockModule : ModuleBase, ISavesState
{
    private readonly Dictionary<int, SceneBlocks> _sceneBlocks = [];

    [Event(EventIdDef.LoadScenePriority10)]
    public void OnLoadScene(IEvent e)
    {
        if (e.TryGetContext<LoadSceneContext>(out var loaded) && loaded.FirstLoad)
            LoadBlocks(loaded.Data.SceneId, loaded.Data.BlockList);
    }

    public void Save(SetData state)
    {
        var blocks =
            TryGetSceneBlocks() ?? throw new InvalidOperationException("The island has no cells; saving it would lose their states.");
        foreach (var block in blocks.GetBlocks())
            state.Scene.BlockList.Add(
                new Clientproto.Block
                {
                    AreaId = block.AreaId,
                    Pos = new() { PosX = block.Coords.X, PosY = block.Coords.Y },
                    State = (int)block.State,
                }
            );
    }

    /// <summary>Ignores saved cells of locked areas, because only the table knows their initial items.</summary>
    public void LoadBlocks(int sceneId, IEnumerable<Clientproto.Block> data)
    {
        var areas = GetModule<AreaModule>();
        var blocks = new SceneBlocks();
        if (_sceneBlocks.TryAdd(sceneId, blocks))
            blocks.LoadBlocks(data.Where(block => areas.GetArea(sceneId, block.AreaId) is not { State: AreaState.Locked }));
    }

    /// <summary>Drops the cells of a festival island, which restarts with each festival. Other islands are kept.</summary>
    public void RemoveSceneBlock(int sceneId)
    {
        if (SceneDef.IsActivityScene(sceneId))
            _sceneBlocks.Remove(sceneId);
    }

    public void RemoveAllBlocks() => TryGetSceneBlocks()?.RemoveAllBlocks();

    public SceneBlocks? TryGetSceneBlocks() => TryGetSceneBlocks(GetModule<SceneModule>().CurrentSceneId);

    public SceneBlocks? TryGetSceneBlocks(int sceneId) => _sceneBlocks.GetValueOrDefault(sceneId);

    public IEnumerable<Block> GetBlocks() => TryGetSceneBlocks()?.GetBlocks() ?? [];

    public Block? GetBlock(Cell cell) => TryGetSceneBlocks()?.GetBlock(cell);

    public Block? GetBlock(int sceneId, Cell cell) => TryGetSceneBlocks(sceneId)?.GetBlock(cell);

    public IEnumerable<Block> GetAreaBlocks(int areaId) => TryGetSceneBlocks()?.GetAreaBlocks(areaId) ?? [];

    public IEnumerable<Block> GetAreaBlocks(int sceneId, int areaId) => TryGetSceneBlocks(sceneId)?.GetAreaBlocks(areaId) ?? [];

    /// <summary>Whether the cell is open and not banned by a lesson.</summary>
    public bool CanPlace(Cell cell) => TryGetSceneBlocks() is { } blocks && blocks.CanPlace(cell) && !IsBanPlaceBlock(cell);
}
