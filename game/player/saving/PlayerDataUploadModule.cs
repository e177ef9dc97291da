using Clientproto;
using Google.Protobuf;
using Google.Protobuf.Collections;

namespace Hotfix.Game.Modules;

/// <summary>Builds a snapshot of the player's whole state and uploads it.</summary>
public sealed class PlayerDataUploadModule : PlayerDataModuleBase
{
    /// <summary>The server drops a snapshot that a newer one has overtaken.</summary>
    private ulong _messageId = 10000;

    protected override void OnActivate() => InitLogFile("client_data");

    /// <summary>
    /// Encodes a state and throws it away, in the last frame of loading. The first time takes several frames' worth of compiling, which would
    /// otherwise fall into the first upload.
    /// </summary>
    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e) => BuildSnapshot(messageId: 0).ToByteArray();

    /// <summary>
    /// Requires a current island. Returns true when the server accepted the state. The log text is long, so it is formatted on another
    /// thread.
    /// </summary>
    public async Task<bool> UploadClientData()
    {
        var request = new C2S_SetData { SetData = CollectClientFullData() };
        var response = await SendHttpRequest<C2S_SetData, S2C_SetData>(ID.SetData, request, NetworkOptions);
        if (response.Data is not S2C_SetData reply)
        {
            await LogFailure("Player data", response, request);
            return false;
        }
        if (reply.RedPointMap.Count > 0)
            GetModule<BadgeModule>().LoadRedPoint(reply.RedPointMap);
        if (reply.SetData is { } news)
        {
            if (news.ForceUpdate)
                ForceUpdate();
            GetModule<ActivityModule>().LoadServeActivityInfo(news.ActDataList);
        }
        if (GameApp.Instance().GetGameConfig().release < 1)
            await LogUploaded(request);
        return true;
    }

    /// <summary>Tells the player that the game must be updated. The dialog can only be left by quitting.</summary>
    public static void ForceUpdate() => QuitDialog.Show("ID_FORCE_UPDATE");

    /// <summary>Builds the current island's part of a snapshot, without using up a message id.</summary>
    public static Scene GetCurrentSceneData() => BuildSnapshot(0).Scene;

    /// <summary>Builds the snapshot. Requires a current island.</summary>
    public SetData CollectClientFullData() => BuildSnapshot(++_messageId);

    private static SetData BuildSnapshot(ulong messageId)
    {
        var state = new SetData
        {
            MessageID = messageId,
            Version = GameApp.Instance().AssetsVersion,
            Scene = new() { SceneId = GetModule<SceneModule>().CurrentSceneId },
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
