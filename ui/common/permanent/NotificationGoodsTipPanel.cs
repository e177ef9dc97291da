/*
 * Accepts a notification and returns a completed task, so a caller that awaits it continues at
 * once.
 */
using Hotfix.Game.UI.Home;

namespace Hotfix.Game.UI.Common.Permanent;

[Asset("Assets/Bundles/UI/UIView/Notification/Prefabs/NotificationGoodsTipsPanel.prefab")]
[UIView(UILevel.Notification, keepAlive: true)]
public sealed class NotificationGoodsTipPanel : UIPanel
{
    public Task AddNotification(NotificationContext context) => Task.CompletedTask;
}
