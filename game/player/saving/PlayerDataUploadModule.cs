using Clientproto;
using Google.Protobuf;
using Google.Protobuf.Collections;

namespace Hotfix.Game.Modules;

/// <summary>Puts the player's whole state together and sends it.</summary>
public sealed class PlayerDataUploadModule : PlayerDataModuleBase
{
    private static readonly NetworkOptions _networkOptions = new(ServerType.Game, ShowWaiting: false);

    /// <summary>The server drops a snapshot that a newer one has overtaken.</summary>
    private ulong _messageId = 10000;

    protected override void OnActivate() => InitLogFile("client_data");

    /// <summary>
    /// Encodes a state and throws it away, in the last frame of loading. The first time takes several frames' worth of compiling, which would
    /// otherwise fall into the first upload.
    /// </summary>
    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e) => Collect(messageId: 0).ToByteArray();

    /// <summary>
    /// Needs a current island. True when the server has accepted the state. A grown island is a long text, so it is written down on another thread.
    /// </summary>
    public async Task<bool> UploadClientData()
    {
        var request = new C2S_SetData { SetData = CollectClientFullData() };
        var response = await SendHttpRequest<C2S_SetData, S2C_SetData>(ID.SetData, request, _networkOptions);
        if (response.Data is not S2C_SetData reply)
        {
            await Report(response, request);
            return false;
        }
        if (reply.RedPointMap.Count > 0)
            GetModule<BadgeModule>().LoadRedPoint(reply.RedPointMap);
        if (reply.SetData is { } news)
        {
            if (news.ForceUpdate)
                QuitDialog.Show("ID_FORCE_UPDATE");
            GetModule<ActivityModule>().LoadServeActivityInfo(news.ActDataList);
        }
        if (GameApp.Instance().GetGameConfig().release < 1)
            AppendToLogFile(
                "Full Data uploaded: " + await GameEngine.GameLoop.Current.Background.Run(() => JsonUtils.PrettyPrint(request))
            );
        return true;
    }

    /// <summary>Needs a current island.</summary>
    public SetData CollectClientFullData() => Collect(++_messageId);

    private static SetData Collect(ulong messageId)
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

    /// <summary>So that two states can be compared as texts.</summary>
    private static void SortSceneData(Scene scene)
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

    /// <summary>With the state, so that nothing is lost for good. When the session is over, that is what the player is told.</summary>
    private static async Task Report(Response response, C2S_SetData request)
    {
        if (response.RespRet == ServerReturnCode.SessionError)
            return;
        string state = await GameEngine.GameLoop.Current.Background.Run(() => CompressString(request.ToString()));
        if (response.NetworkOk)
            Logger.Error(
                LogTagDef.PlayerSync,
                "Player data upload failed, uid: {0}, error code: {1}, data: {2}",
                GetModule<PlayerModule>().UID,
                response.RespRet,
                state
            );
        else
            Logger.Warning(LogTagDef.PlayerSync, "Player data upload failed, network error: {0}", state);
    }
}
