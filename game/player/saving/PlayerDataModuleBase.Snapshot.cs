using Clientproto;
using Google.Protobuf.Collections;

namespace Hotfix.Game.Modules;

// The snapshot of the player's whole state. Each module that implements ISavesState adds its own part.
public abstract partial class PlayerDataModuleBase
{
    private const ulong MessageIdBase = 10000;

    /// <summary>Shared by all uploads, because the server drops a snapshot that a newer one has overtaken.</summary>
    private static ulong _messageId;

    /// <summary>All modules are created when the game starts, so the count begins anew with each game.</summary>
    protected PlayerDataModuleBase() => _messageId = MessageIdBase;

    /// <summary>Builds the current island's part of a snapshot, without using up a message id.</summary>
    public static Scene GetCurrentSceneData() => BuildSnapshot(0).Scene;

    /// <summary>Builds the snapshot. Requires a current island.</summary>
    public SetData CollectClientFullData() => BuildSnapshot(++_messageId);

    protected static SetData BuildSnapshot(ulong messageId)
    {
        var state = new SetData
        {
            MessageID = messageId,
            Version = GameApp.Instance().AssetsVersion,
            Scene = new() { SceneId = GetCurrentSceneId() },
        };
        foreach (var module in HotfixApp.Instance().GetModuleManager().GetModules<ISavesState>())
            module.Save(state);
        SortSceneData(state.Scene);
        return state;
    }

    /// <summary>Sorts the lists so that two snapshots can be compared as text.</summary>
    public static void SortSceneData(Scene scene)
    {
        Sort(scene.AreaList, area => area.Id);
        Sort(scene.BlockList, block => (block.AreaId, block.Pos.PosX, block.Pos.PosY));
        Sort(scene.ItemList, item => item.Index);
    }

    private static void Sort<T, TKey>(RepeatedField<T> list, Func<T, TKey> key)
    {
        var sorted = list.OrderBy(key).ToList();
        list.Clear();
        list.AddRange(sorted);
    }
}
