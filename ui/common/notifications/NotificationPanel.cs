using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Common.Permanent;

/// <summary>
/// Shows short text notices above everything else, one at a time. Each stays for as long as its animation clip, or until the next replaces it.
/// They stand below the counters or, while a window is open, at the lower edge: near the window's title they would read like it.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Notification/Prefabs/NotificationPanel.prefab")]
[UIView(UILevel.Notification, keepAlive: true)]
public sealed class NotificationPanel : UIPanel
{
    private const string TextNotificationAnimName = "ShowMessage";

    /// <summary>The shortest time for which a notice is shown while others wait.</summary>
    private const float TextNotificationDelay = 1.5f;
    private const float PlateMargin = 36;

    /// <summary>From the place below the counters to the one at the lower edge.</summary>
    private const float DropBelowWindow = 603;

    [Component("TextMessage")]
    public UIText TextMessage = null!;

    [Component("Plate")]
    public RectTransform Plate = null!;

    [Component("/")]
    public Animation Animation = null!;

    /// <summary>The notices that wait to be shown.</summary>
    private readonly Queue<string> _textNotifications = new();
    private bool _textShowing;

    /// <summary>Queues a notice. A text that is already queued is dropped unless <paramref name="isAllowRepeat"/> is true.</summary>
    public void AddTextNotification(string msg, bool isAllowRepeat = false)
    {
        if (!isAllowRepeat && _textNotifications.Contains(msg))
            return;
        _textNotifications.Enqueue(msg);
        if (!_textShowing)
            DoTextNotify();
    }

    public void AddTextNotificationId(string localizeId) => AddTextNotification(LocalizationUtils.GetLocalizedText(localizeId));

    public void AddTextNotificationId(string localizeId, params object[] args) =>
        AddTextNotification(LocalizationUtils.GetLocalizedText(localizeId, args));

    private void DoTextNotify()
    {
        _textShowing = _textNotifications.TryDequeue(out string? msg);
        if (!_textShowing)
            return;
        ShowTextNotification(msg!);
        AttachTimer(TextNotificationDelay, DoTextNotify);
    }

    private void ShowTextNotification(string msg)
    {
        TextMessage.Value = msg;
        float width = Math.Min(TextMessage.PreferredWidth, ((RectTransform)TextMessage.Transform).Size.X);
        Plate.SizeDelta = Plate.SizeDelta with { X = width + 2 * PlateMargin };
        SetAnchoredPosition(0, HotfixApp.Instance().GetUIManager().GetInLayerUICount() > 0 ? -DropBelowWindow : 0);
        Animation.Stop();
        Animation.Play(TextNotificationAnimName);
    }
}
