/*
 * Accepts a notice text and returns without storing or showing it.
 */
namespace Hotfix.Game.UI.Common.Permanent;

[Asset("Assets/Bundles/UI/UIView/Notification/Prefabs/NotificationPanel.prefab")]
[UIView(UILevel.Notification, keepAlive: true)]
public sealed class NotificationPanel : UIPanel
{
    public void AddTextNotification(string text) { }
}
