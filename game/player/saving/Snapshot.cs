using Clientproto;
using Google.Protobuf.Collections;

namespace Hotfix.Game.Modules;

/// <summary>Builds the player's whole state for an upload. Each module that implements <see cref="ISavesState"/> adds its own part.</summary>
public static class Snapshot
{
    /// <summary>Rises with every upload of this run of the program, because the server drops a snapshot that a newer one has overtaken.</summary>
    private static ulong _messageId = 10000;

    /// <summary>Requires a current island.</summary>
    public static SetData CollectClientFullData()
    {
        var state = Build();
        state.MessageID = ++_messageId;
        return state;
    }

    /// <summary>The current island's part.</summary>
    public static Scene GetCurrentSceneData() => Build().Scene;

    /// <summary>For comparing two moments: leaves out the energy recovery time, which changes every second while the energy is full.</summary>
    public static SetData GetComparableState()
    {
        var state = Build();
        state.Scene.LastRecoverTime = 0;
        return state;
    }

    /// <summary>Sorts the lists so that two snapshots can be compared as text.</summary>
    public static void SortSceneData(Scene scene)
    {
        Sort(scene.AreaList, area => area.Id);
        Sort(scene.BlockList, block => (block.AreaId, block.Pos.PosX, block.Pos.PosY));
        Sort(scene.ItemList, item => item.Index);
    }

    private static SetData Build()
    {
        var islands = HotfixApp.GetModule<SceneModule>();
        var state = new SetData
        {
            Version = GameApp.Instance().AssetsVersion,
            Scene = new() { SceneId = islands.CurrentSceneId },
        };
        foreach (var module in HotfixApp.Instance().GetModuleManager().GetModules<ISavesState>())
            module.Save(state);
        islands.Unknown.AddTo(state);
        SortSceneData(state.Scene);
        return state;
    }

    private static void Sort<T, TKey>(RepeatedField<T> list, Func<T, TKey> key)
    {
        var sorted = list.OrderBy(key).ToList();
        list.Clear();
        list.AddRange(sorted);
    }
}
