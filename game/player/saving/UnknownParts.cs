using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>
/// What a newer version of the game has saved and this version does not know. Every upload gives it back unchanged, so that it is still there
/// when the player returns to the newer version.
/// </summary>
public sealed class UnknownParts
{
    private readonly Dictionary<int, Scene> _islands = [];
    private Dictionary<int, bool> _functions = [];
    private Dictionary<int, Clientproto.Task> _tasks = [];

    /// <summary>Call this when all modules have loaded their parts of the island.</summary>
    public void Find(Scene saved)
    {
        var (areas, album) = (HotfixApp.GetModule<AreaModule>(), HotfixApp.GetModule<PhotoAlbumModule>());
        _islands[saved.SceneId] = new()
        {
            AreaList = { saved.AreaList.Where(area => areas.GetArea(saved.SceneId, area.Id) == null) },
            Handbook = { Pick(saved.Handbook, goodsId => album.TryGetState(goodsId) < 0) },
            Materials = { Pick(saved.Materials, goodsId => GoodsUtils.GetGoodsConfig(goodsId) == null) },
        };
    }

    public void Find(S2C_EnterScene saved)
    {
        var (functions, tasks) = (HotfixApp.GetModule<UiBlockingModule>(), HotfixApp.GetModule<MainTaskModule>());
        _functions = Pick(saved.UnlockFuncs, id => functions.GetLockState((UiBlockType)id) == null);
        _tasks = Pick(saved.Scene.MainTask?.Tasks, taskId => !tasks.IsTask(taskId));
    }

    public void AddTo(SetData state)
    {
        state.UnlockFuncs.Add(_functions);
        state.Scene.MainTask.Tasks.Add(_tasks);
        if (_islands.TryGetValue(state.Scene.SceneId, out var island))
            state.Scene.MergeFrom(island);
    }

    private static Dictionary<int, T> Pick<T>(IEnumerable<KeyValuePair<int, T>>? saved, Func<int, bool> isUnknown) =>
        new((saved ?? []).Where(entry => isUnknown(entry.Key)));
}
