using Clientproto;
using Ostrel.Core.Utils;
using XlsxConvert.Auto.NpcConf;

namespace Hotfix.Game.Modules;

/// <summary>Name, picture and end of the player's account. Each change counts once the server has accepted it.</summary>
public sealed partial class PlayerModule
{
    private const int LongestName = 12;

    private string _userName = "";
    private int _userHeadId;

    /// <summary>The account of the login that succeeded. The head is the goods id of an islander.</summary>
    public void InitByUserLogin(string name, int headId, string uid)
    {
        (_userName, _userHeadId) = (name, headId);
        PlayerEntity!.SetStringProperty(PlayerPropertyType.UID, uid);
    }

    public string GetUserName() => _userName;

    public int GetUserHeadId() => _userHeadId;

    /// <summary>A name that is too long is cut. False when it is empty or refused.</summary>
    public async Task<bool> SetUserName(string newName)
    {
        if (string.IsNullOrWhiteSpace(newName))
            return false;
        string name = CutName(newName);
        var response = await SendHttpRequest<C2S_SetUserName, S2C_SetUserName>(ID.UserSetName, new() { Name = name });
        if (response.Ok)
            _userName = name;
        GetModule<EventLogModule>().SubmitUserInfo(isFirstReg: false);
        return response.Ok;
    }

    public async Task<bool> SetUserHead(int headId)
    {
        if (headId == _userHeadId)
            return true;
        var response = await SendHttpRequest<C2S_SetUserHead, S2C_SetUserHead>(ID.UserSetHead, new() { Id = headId });
        if (response.Ok)
            _userHeadId = headId;
        return response.Ok;
    }

    /// <summary>The picture of an islander; empty for goods that are none.</summary>
    public string GetNpcIconPath(int npcGoodsId) =>
        GameTables.Reader.TryGetRecord<NpcConf_Npc_Record>("NpcId", npcGoodsId, out var npc)
            ? PathUtils.Combine(PathDef.NpcDir, npc.Icon)
            : "";

    /// <summary>From a success on nothing is uploaded any more, or the account would come back.</summary>
    public async Task<bool> DeleteAccount()
    {
        var sync = GetModule<PlayerSyncModule>();
        sync.PauseUpload();
        bool isDeleted = false;
        try
        {
            isDeleted = (await SendHttpRequest<C2S_Delete, S2C_Delete>(ID.Delete, new() { Uid = UID })).Ok;
        }
        finally
        {
            if (!isDeleted)
                sync.ResumeUpload();
        }
        return isDeleted;
    }

    /// <summary>What the code gives, for the caller to hand out; null when it is refused.</summary>
    public async Task<Drop?> ExchangeInviteCode(string inviteCode)
    {
        var response = await SendHttpRequest<C2S_InviteCodeUse, S2C_InviteCodeUse>(ID.InviteCodeUse, new() { InviteCode = inviteCode });
        return (response.Data as S2C_InviteCodeUse)?.Drop;
    }

    /// <summary>Half of an emoji is no text, and cannot even be sent.</summary>
    private static string CutName(string name) =>
        name.Length <= LongestName ? name : name[..(char.IsHighSurrogate(name[LongestName - 1]) ? LongestName - 1 : LongestName)];
}
