/*
 * Switches between two exclusive views, the tip and the mail, and fills the one it shows. OnOpen
 * must finish first, because it loads the material that the attachment slots share and that
 * ShowReward changes. MailPanel then calls ShowMail with a position in MailModule's loaded list,
 * or one of the two tip methods. The close button only forwards to the callback that MailPanel
 * sets.
 */
using Clientproto;
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;
using Material = GameEngine.Material;

namespace Hotfix.Game.UI.Mailbox;

/// <summary>The reading pane: the selected mail with its attachments, or a tip while none is selected.</summary>
public sealed class MailContentPanel : UIItem
{
    private const string ReceiveMaterialPath = "Assets/Bundles/UI/UIView/Mail/Materials/Receive.mat";
    private const float ReceivedSaturation = .2f;

    [GameObject("Empty")]
    public SceneObject Empty = null!;

    [GameObject("Content")]
    public SceneObject Content = null!;

    [GameObject("Content/ScrollReward")]
    public SceneObject Reward = null!;

    [Component("Empty/ImageDialog/Content/TextTip")]
    public UIText TextTip = null!;

    [Component("Content/TextTitle")]
    public UIText TextTitle = null!;

    [Component("Content/ScrollContent/Viewport/Content/TextContent")]
    public UIText TextContent = null!;

    [Component("Content/TextDate")]
    public UIText TextDate = null!;

    [SubView("Content/ScrollReward/Viewport/Content/ItemGoods${range}", 1, 8)]
    public List<MailAttachItem> ItemGoods = null!;

    /// <summary>Shared by all slots, so one value greys them together.</summary>
    private Material _receiveMaterial = null!;
    private Func<Task>? _closeFunc;

    public void SetOnCloseClickListener(Func<Task> callback) => _closeFunc = callback;

    public void ShowEmptyMail() => ShowTip("ID_MAIL_EMPTY_MAIL");

    public void ShowSelectedMail() => ShowTip("ID_MAIL_SELECTED_MAIL");

    /// <param name="mailIndex">The position of a loaded mail.</param>
    public Task ShowMail(int mailIndex)
    {
        // GetMail indexes the loaded list directly, so a position at or beyond GetMailCount
        // throws. MailItem checks its position before the click that leads here.
        var mail = GetModule<MailModule>().GetMail(mailIndex);
        var expires = DateTimeUtils.TimeStampToDateTime(mail.ExpireTime);
        (Empty.Active, Content.Active) = (false, true);
        (TextTitle.Value, TextContent.Value) = (MailText.Of(mail.Title), MailText.Of(mail.Content));
        TextDate.Value = LocalizationUtils.GetLocalizedText("ID_MAIL_EXPIRE_TIME", expires.Year, expires.Month, expires.Day);
        return ShowReward(mail);
    }

    /// <summary>
    /// Without a listener the click does nothing; the completed task gives the caller something to
    /// await instead of null.
    /// </summary>
    [ComponentEvent("ButtonClose", ViewEventType.ButtonClick)]
    public Task OnButtonCloseClick() => _closeFunc?.Invoke() ?? Task.CompletedTask;

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        _receiveMaterial = (await LoadAssetAsync<Material>(ReceiveMaterialPath))!;
        ItemGoods.ForEach(slot => slot.SetMaterial(_receiveMaterial));
        return true;
    }

    private void ShowTip(string textId)
    {
        (Empty.Active, Content.Active) = (true, false);
        TextTip.SetLocalizeId(textId);
    }

    private async Task ShowReward(Mail mail)
    {
        Reward.Active = mail.AttachList.Count > 0;
        _receiveMaterial.Saturation = mail.RecvFlag ? ReceivedSaturation : 1;
        // Walks over the slots rather than the attachments, so that slots left from a longer mail
        // are hidden. With 3 attachments, slots 0 to 2 are filled and slots 3 to 7 are switched
        // off; attachments past the eighth have no slot.
        foreach (var (i, slot) in ItemGoods.Index())
        {
            slot.SetActive(i < mail.AttachList.Count);
            if (i >= mail.AttachList.Count)
                continue;
            await slot.SetAttach(mail.AttachList[i]);
            slot.ChangeState(mail.RecvFlag);
        }
    }
}
