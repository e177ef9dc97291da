/*
 * Drives the mailbox window: it feeds the rows, shows the clicked mail and handles the receive and
 * delete buttons. OnOpen sets the row callback before ResetUI rebuilds the list, because the list
 * gets its rows through OnMailItemEnabled, which loads further pages on demand. A click on a row
 * comes back through OnMailItemClick, which moves the highlight and fills ContentPanel. Both
 * buttons go through ChangeMailbox, which fetches the mailbox again after a change. The id of the
 * last shown mail survives that and selects the same mail again.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Hotfix.Game.UI.Setting;
using Ostrel.UI;

namespace Hotfix.Game.UI.Mailbox;

/// <summary>The mail window: the list on one side, the selected mail on the other. Fetch the mailbox before opening it.</summary>
[Asset("Assets/Bundles/UI/UIView/Mail/Prefabs/MailPanel.prefab")]
[UIView(UILevel.Window)]
public sealed class MailPanel : ServerGiftPanel
{
    private const string ListSide = "SafeArea/PanelMail/MailList",
        Rows = ListSide + "/ScrollMail/Viewport/Content";

    /// <summary>The list asks for a refused row again at once, so a page that failed keeps its placeholder this long.</summary>
    private const float RetrySeconds = 4;

    [SubView(Rows)]
    public UILayoutGroupV2<MailItem> GroupMail = null!;

    [GameObject(Rows + "/MailItem")]
    public SceneObject MailPrototype = null!;

    [GameObject(Rows + "/Loading")]
    public SceneObject MailLoading = null!;

    [GameObject(ListSide)]
    public SceneObject MailList = null!;

    [Component(ListSide)]
    public UIButton ButtonMailList = null!;

    [SubView("SafeArea/PanelMail/MailContent")]
    public MailContentPanel ContentPanel = null!;

    [GameObject("BubblePos")]
    public SceneObject BubblePos = null!;

    [GameObject("EffectPos")]
    public SceneObject EffectPos = null!;

    private readonly MailModule _mailModule = GetModule<MailModule>();

    /// <summary>The server id of the mail that was shown last.</summary>
    private int _oldMailIndex = -1;
    /// <summary>
    /// Used only to take the highlight off the previous row. After a rebuild the mail is found
    /// again by _oldMailIndex, not by this row.
    /// </summary>
    private MailItem? _oldSelected;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnButtonCloseClick() => CloseSelf();

    [ComponentEvent(ListSide + "/ButtonReceive", ViewEventType.ButtonClick)]
    public Task OnButtonReceiveClick() => ChangeMailbox("ID_MAIL_RECEIVE_FAIL", ReceiveAll);

    [ComponentEvent(ListSide + "/ButtonDelete", ViewEventType.ButtonClick)]
    public Task OnButtonDeleteClick() => ChangeMailbox("ID_MAIL_DELETED_FAIL", _mailModule.DeletedAllMail);

    protected override Task<bool> OnOpen(object? context)
    {
        GroupMail.SetItemEnabledAction(OnMailItemEnabled);
        GroupMail.SetItemPrototype(MailPrototype);
        GroupMail.SetLoadingItemPrototype(MailLoading);
        ContentPanel.SetOnCloseClickListener(CloseSelf);
        ResetUI();
        return base.OnOpen(context);
    }

    /// <summary>Runs one request at a time, and fetches the mailbox again when the request has changed it.</summary>
    private Task ChangeMailbox(string emptyTextId, Func<Task<bool>> change) =>
        Choose(async () =>
        {
            if (_mailModule.GetSimpleMailCount() == 0)
                HotfixApp.Instance().GetUIManager().AddTextNotificationId(emptyTextId);
            else if (await change() && Object != null)
                await InitMail();
            return false;
        });

    private async Task<bool> ReceiveAll()
    {
        // A null result returns false, so ChangeMailbox does not fetch the mailbox again. An id of
        // 0 counts as success: OnAddBubble leaves it out, but the refresh still runs.
        if (await ServerGift.Claim(_mailModule.ReceiveAllMail, this, BubblePos.Transform, EffectPos.Transform) is not { } bubbleId)
            return false;
        OnAddBubble(bubbleId);
        return true;
    }

    /// <summary>Loads as many pages as before, so that the list keeps its scroll position.</summary>
    private async Task InitMail()
    {
        // Read before InitMailList, which empties the lists. With 30 mails loaded before and 12
        // left after a delete, LoadUpTo gets min(30, 12) - 1 = 11, which adds the second page to
        // the first; with none loaded before it gets -1 and returns at once.
        int held = _mailModule.GetMailCount();
        if (await _mailModule.InitMailList())
            await _mailModule.LoadUpTo(Math.Min(held, _mailModule.GetSimpleMailCount()) - 1);
        if (Object != null)
            ResetUI();
    }

    private void ResetUI()
    {
        bool hasMail = _mailModule.GetSimpleMailCount() > 0;
        (MailList.Active, ButtonMailList.Selected) = (hasMail, hasMail);
        if (hasMail)
            ContentPanel.ShowSelectedMail();
        else
            ContentPanel.ShowEmptyMail();
        ResetMailList();
    }

    private void ResetMailList()
    {
        GroupMail.ItemCount = _mailModule.GetSimpleMailCount();
        GroupMail.ForceRebuildItems();
    }

    private async Task<bool> OnMailItemEnabled(MailItem item, int index)
    {
        if (!await _mailModule.LoadUpTo(index))
        {
            // The summary list still has this position, so it was a page request that failed, and
            // only then is the wait needed.
            if (index < _mailModule.GetSimpleMailCount())
                await Wait.Seconds(RetrySeconds, GetDestroyCancellationToken());
            return false;
        }
        if (Object == null || item == null || !await item.Open(index))
            return false;
        item.SetOnClickListener(OnMailItemClick);
        // The listener must be set before this click, or OnClick would highlight the row without
        // filling ContentPanel. The click is not awaited, so the row does not wait for the
        // attachments to load.
        if (item.GetMailIndex() == _oldMailIndex)
            item.OnClick().Forget();
        return true;
    }

    private Task OnMailItemClick(MailItem item, int index)
    {
        // OnClick has already highlighted the clicked row, so a second click on the same row must
        // not clear it here.
        if (_oldSelected != null && _oldSelected != item)
            _oldSelected.ChangeSelected(false);
        (_oldSelected, _oldMailIndex) = (item, item.GetMailIndex());
        return ContentPanel.ShowMail(index);
    }
}
