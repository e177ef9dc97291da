using Clientproto;
using Ostrel.Core.Utils;
using XlsxConvert.Auto.NpcConf;

namespace Hotfix.Game.Modules;

/// <summary>The player's name and portrait, and the account's deletion. A change applies once the server has accepted it.</summary>
public sealed partial class PlayerModule
{
    private const int LongestName = 12;

    private string _userName = "";
    private int _userHeadId;

    /// <summary>Stores the account data of a successful login. The head id is the goods id of an islander.</summary>
    public void InitByUserLogin(string name, int headId, string uid)
    {
        (_userName, _userHeadId) = (name, headId);
        PlayerEntity!.SetStringProperty(PlayerPropertyType.UID, uid);
    }

    public string GetUserName() => _userName;

    public int GetUserHeadId() => _userHeadId;

    /// <summary>Cuts a name that is too long. Returns false when the name is empty or the server refuses it.</summary>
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

    /// <summary>Returns the icon of an islander; empty for other goods.</summary>
    public string GetNpcIconPath(int npcGoodsId) =>
        GameTables.Reader.TryGetRecord<NpcConf_Npc_Record>("NpcId", npcGoodsId, out var npc)
            ? PathUtils.Combine(PathDef.NpcDir, npc.Icon)
            : "";

    /// <summary>Uploads stay paused after a success, so that nothing is sent for the deleted account.</summary>
    public async Task<bool> DeleteAccount()
    {
        var sync = GetModule<PlayerSyncModule>();
        sync.PauseUpload(this);
        bool isDeleted = false;
        try
        {
            isDeleted = (await SendHttpRequest<C2S_Delete, S2C_Delete>(ID.Delete, new() { Uid = UID })).Ok;
        }
        finally
        {
            if (!isDeleted)
                sync.ResumeUpload(this);
        }
        return isDeleted;
    }

    /// <summary>Returns the code's rewards for the caller to grant, or null when the server refuses the code.</summary>
    public async Task<Drop?> ExchangeInviteCode(string inviteCode)
    {
        var response = await SendHttpRequest<C2S_InviteCodeUse, S2C_InviteCodeUse>(ID.InviteCodeUse, new() { InviteCode = inviteCode });
        return (response.Data as S2C_InviteCodeUse)?.Drop;
    }

    /// <summary>Never cuts inside a surrogate pair, because half a character cannot be encoded.</summary>
    private static string CutName(string name) =>
        name.Length <= LongestName ? name : name[..(char.IsHighSurrogate(name[LongestName - 1]) ? LongestName - 1 : LongestName)];
}
