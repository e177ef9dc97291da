using Clientproto;
using Google.Protobuf;

namespace Hotfix.Game.Modules;

/// <summary>Uploads snapshots of the player's whole state.</summary>
public sealed class PlayerDataUploadModule : PlayerDataModuleBase
{
    protected override void OnActivate() => InitLogFile("client_data");

    /// <summary>
    /// Encodes a state and throws it away, in the last frame of loading. The first time takes several frames' worth of compiling, which would
    /// otherwise fall into the first upload.
    /// </summary>
    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e) => Snapshot.GetCurrentSceneData().ToByteArray();

    /// <summary>
    /// Requires a current island. Returns true when the server accepted the state. The log text is long, so it is formatted on another
    /// thread.
    /// </summary>
    public async Task<bool> UploadClientData()
    {
        var request = new C2S_SetData { SetData = Snapshot.CollectClientFullData() };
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
}
