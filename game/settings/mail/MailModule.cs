using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>
/// The server's mailbox: a summary list of all mails, and the full mails of the loaded pages in the same order. An index in this class is
/// a position in these lists; the <c>Index</c> of a mail is its id on the server.
/// </summary>
public sealed class MailModule : ModuleBase
{
    /// <summary>The number of mails on a page.</summary>
    public const int ReceiveMailCount = 10;

    /// <summary>Attachment types; the amounts of the last two are days. All other types are goods.</summary>
    public const int ResourceTypeDiamond = 1,
        ResourceTypeGold = 2,
        ResourceTypeNoAds = 10,
        ResourceTypeWorker = 11;

    private List<SimpleMail> _simpleMails = [];
    private List<Mail> _mailList = [];
    private Task<Response>? _pageLoad;

    public int GetSimpleMailCount() => _simpleMails.Count;

    /// <summary>Returns the number of fully loaded mails.</summary>
    public int GetMailCount() => _mailList.Count;

    public Mail GetMail(int index) => _mailList[index];

    public void GetMailListState(out int needRead, out int needRecv) =>
        (needRead, needRecv) = (_simpleMails.Count(mail => !mail.ReadFlag), _simpleMails.Count(mail => !mail.RecvFlag));

    public void GetSaveMailListState(out int needRead, out int needRecv) =>
        (needRead, needRecv) = (_mailList.Count(mail => !mail.ReadFlag), _mailList.Count(mail => !mail.RecvFlag));

    /// <summary>Fetches the mailbox again. Returns true when its first page was loaded.</summary>
    public async Task<bool> InitMailList()
    {
        Recycle();
        var response = await SendHttpRequest<C2S_GetSimpleMailList, S2C_GetSimpleMailList>(ID.MailGetSimpleMailList, new());
        if (response is not { Ok: true, Data: S2C_GetSimpleMailList reply })
            return false;
        _simpleMails = [.. reply.SimpleMailList];
        RefreshMailState();
        return _simpleMails.Count > 0 && (await LoadingNextPageMail()).Ok;
    }

    /// <summary>Calls made while a page is loading share that request.</summary>
    public Task<Response> LoadingNextPageMail() => _pageLoad is { IsCompleted: false } ? _pageLoad : _pageLoad = LoadPage();

    /// <summary>Loads pages until the mail at this position is loaded. Returns false when a page fails or there is no such mail.</summary>
    public async Task<bool> LoadUpTo(int index)
    {
        while (index >= _mailList.Count)
            if (index >= _simpleMails.Count || !(await LoadingNextPageMail()).Ok)
                return false;
        return true;
    }

    public async Task<Response> ReadMail(int index)
    {
        var (mail, simpleMail) = (_mailList[index], _simpleMails[index]);
        var response = await SendHttpRequest<C2S_ReadMail, S2C_ReadMail>(ID.MailReadMail, new() { Index = mail.Index });
        if (response.Ok)
            mail.ReadFlag = simpleMail.ReadFlag = true;
        RefreshMailState();
        return response;
    }

    /// <summary>
    /// Returns the attachments of all mails for the caller to grant, or null on failure. The local lists are not changed.
    /// </summary>
    public async Task<Drop?> ReceiveAllMail()
    {
        var request = new C2S_RecvAllMail { SceneId = GetModule<SceneModule>().CurrentSceneId };
        var response = await SendHttpRequest<C2S_RecvAllMail, S2C_RecvAllMail>(ID.MailRecvAllMail, request);
        return response is { Ok: true, Data: S2C_RecvAllMail reply } ? reply.Drop : null;
    }

    /// <summary>Returns true when the server has deleted a mail. The local lists are not changed.</summary>
    public async Task<bool> DeletedAllMail() =>
        await SendHttpRequest<C2S_DelAllMail, S2C_DelAllMail>(ID.MailDelAllMail, new())
            is { Ok: true, Data: S2C_DelAllMail { IndexList.Count: > 0 } };

    public void RefreshMailState()
    {
        GetMailListState(out int needRead, out int needRecv);
        GetSaveMailListState(out int needReadSave, out int needRecvSave);
        GameEvents.Dispatch(
            EventIdDef.MailStateChange,
            new MailStateChangeContext(_simpleMails.Count, needRead, needRecv, _mailList.Count, needReadSave, needRecvSave)
        );
    }

    /// <summary>Clears the lists. The reply to a pending page request is discarded.</summary>
    public void Recycle() => (_simpleMails, _mailList, _pageLoad) = ([], [], null);

    /// <summary>Adds the ids of the next page.</summary>
    public void SetMailIds(C2S_GetMailList request) =>
        request.IndexList.AddRange(_simpleMails.Skip(_mailList.Count).Take(ReceiveMailCount).Select(mail => mail.Index));

    private async Task<Response> LoadPage()
    {
        var request = new C2S_GetMailList();
        SetMailIds(request);
        var (simpleMails, mailList) = (_simpleMails, _mailList);
        var response = await SendHttpRequest<C2S_GetMailList, S2C_GetMailList>(ID.MailGetMailList, request);
        if (response is not { Ok: true, Data: S2C_GetMailList reply })
            return response with { Ok = false };
        // A mail that has expired meanwhile is removed from the summary list too, so that both lists keep the same positions.
        foreach (int id in request.IndexList)
            if (reply.MailList.FirstOrDefault(mail => mail.Index == id) is { } mail)
                mailList.Add(mail);
            else
                simpleMails.RemoveAt(mailList.Count);
        RefreshMailState();
        return response;
    }
}
