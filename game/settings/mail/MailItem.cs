/*
 * Fills a list row from one mail of MailModule and reports clicks on it. OnOpen stores the
 * position and the mail itself, and ResetData writes both looks at once, so that ChangeSelected
 * only has to switch between them. OnClick runs in a fixed order: highlight, read request, dot,
 * listener. The module can replace its lists while a row is still on screen, so OnClick checks
 * that its mail is still at the stored position before it uses that position.
 */
using Clientproto;
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.Core.Utils;
using Ostrel.UI;
using Sprite = GameEngine.Sprite;

namespace Hotfix.Game.UI.Mailbox;

/// <summary>One row of the mail list, with a normal and a selected look. Open it with the position of a loaded mail.</summary>
public sealed class MailItem : UIItem
{
    [GameObject("Normal")]
    public SceneObject Normal = null!;

    [GameObject("Selected")]
    public SceneObject Selected = null!;

    [GameObject("Normal/ImageDot")]
    public SceneObject Dot = null!;

    [Component("Normal/ImageHead/Mask/Icon")]
    public UIImage NormalHead = null!;

    [Component("Selected/ImageHead/Mask/Icon")]
    public UIImage SelectedHead = null!;

    [Component("Normal/TextName")]
    public UIText NormalName = null!;

    [Component("Selected/TextName")]
    public UIText SelectedName = null!;

    [Component("Normal/TextDate")]
    public UIText NormalDate = null!;

    [Component("Selected/TextDate")]
    public UIText SelectedDate = null!;

    private readonly MailModule _mailModule = GetModule<MailModule>();
    private Func<MailItem, int, Task>? _clickFunc;
    /// <summary>
    /// Kept next to the position: it shows whether the position still means the same mail, and it
    /// gives GetMailIndex an id even after the module has cleared its lists.
    /// </summary>
    private Mail _mail = null!;
    private int _itemIndex;

    /// <summary>False while the mailbox is being fetched again.</summary>
    private bool IsCurrent => _itemIndex < _mailModule.GetMailCount() && ReferenceEquals(_mailModule.GetMail(_itemIndex), _mail);

    /// <summary>Returns the mail's id on the server.</summary>
    public int GetMailIndex() => _mail.Index;

    public void SetOnClickListener(Func<MailItem, int, Task> callback) => _clickFunc = callback;

    public void ChangeSelected(bool selected) => (Normal.Active, Selected.Active) = (!selected, selected);

    /// <summary>Selects the row, marks its mail read and calls the click listener.</summary>
    [ComponentEvent("Normal", ViewEventType.ButtonClick)]
    public async Task OnClick()
    {
        // After Recycle the loaded list is empty, so a click on the row at position 3 ends here
        // instead of passing ReadMail an index that would throw.
        if (!IsCurrent)
            return;
        ChangeSelected(true);
        if (!_mail.ReadFlag)
            await _mailModule.ReadMail(_itemIndex);
        // The read request can outlast the row or the lists, so both are checked again. When only
        // the request failed, ReadFlag is still false: the dot stays, and the listener still shows
        // the mail.
        if (Object == null || !IsCurrent)
            return;
        Dot.Active = !_mail.ReadFlag;
        if (_clickFunc != null)
            await _clickFunc(this, _itemIndex);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        if (context is not int index)
        {
            Logger.Error(LogTagDef.UI, "MailItem invalid context!");
            return Task.FromResult(false);
        }
        _itemIndex = index;
        ResetData();
        ChangeSelected(false);
        return base.OnOpen(context);
    }

    private void ResetData()
    {
        _mail = _mailModule.GetMail(_itemIndex);
        var sent = DateTimeUtils.TimeStampToDateTime(_mail.SendTime);
        NormalHead.Sprite = SelectedHead.Sprite = LoadAsset<Sprite>(PathUtils.Combine(PathDef.NpcDir, _mail.SenderIcon));
        NormalName.Value = SelectedName.Value = MailText.Of(_mail.Sender);
        NormalDate.Value = SelectedDate.Value = LocalizationUtils.GetLocalizedText("ID_MAIL_DATE", sent.Year, sent.Month, sent.Day);
        Dot.Active = !_mail.ReadFlag;
    }
}
