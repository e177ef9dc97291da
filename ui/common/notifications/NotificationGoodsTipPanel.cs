namespace Hotfix.Game.UI.Common.Permanent;

/// <summary>Small tips about things on the board, each for two seconds, the newest in front.</summary>
[Asset("Assets/Bundles/UI/UIView/Notification/Prefabs/NotificationGoodsTipsPanel.prefab")]
[UIView(UILevel.Notification, keepAlive: true)]
public sealed class NotificationGoodsTipPanel : UIPanel
{
    private readonly TipItems<NotificationGoodsTipsItem> _goodsTipsItems;
    private readonly TipItems<NotificationKeyTipsItem> _keyTipsItems;

    public NotificationGoodsTipPanel() => (_goodsTipsItems, _keyTipsItems) = (new(this), new(this));

    /// <summary>A window darkens the board, and its tips with it.</summary>
    [Event(EventIdDef.UIInLayerUICountChanged)]
    public void OnWindowsChanged(IEvent e) => SetVisible(e.TryGetContext(out int windows) && windows == 0);

    /// <summary>The task ends when the tip is hidden again, or at once when it is not shown.</summary>
    public Task AddNotification(NotificationContext? context) =>
        context switch
        {
            GoodsMergeTipsContext tip => AddGoodsMergeNotification(tip),
            KeyTipsContext => AddKeyNotification(),
            _ => Task.CompletedTask,
        };

    public Task AddGoodsMergeNotification(GoodsMergeTipsContext tip) => _goodsTipsItems.Show(item => item.ShowGoodsMergeTips(tip));

    public Task AddKeyNotification() => _keyTipsItems.Show(static _ => Task.CompletedTask);

    protected override bool OnClose()
    {
        base.OnClose();
        _keyTipsItems.Recycle();
        _goodsTipsItems.Recycle();
        return true;
    }
}
