using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>
/// A module that keeps some fields of Murmur Isle's saved record. The record is read when the island is first loaded, and uploaded only while the player
/// is there.
/// </summary>
public abstract class MysteryModule : ModuleBase, ISavesState
{
    protected static bool IsOnMystery => GetModule<SceneModule>().CurrentSceneId == SceneDef.MysterySceneId;

    public void Save(SetData state)
    {
        if (IsOnMystery)
            Save(state.Scene.ViceIsland ??= new());
    }

    /// <summary>Replaces the module's fields of the record.</summary>
    protected abstract void Save(ViceIsland record);

    /// <summary>The record that a load event brings for the first time: an empty one at the first visit, null for any other load.</summary>
    protected static ViceIsland? GetLoadedRecord(IEvent e) =>
        e.TryGetContext<LoadSceneContext>(out var load) && load is { FirstLoad: true, Data.SceneId: SceneDef.MysterySceneId }
            ? load.Data.ViceIsland ?? new()
            : null;
}
