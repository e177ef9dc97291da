namespace Hotfix.Game.UI.Common.Permanent;

/// <summary>The tip about keys on Murmur Isle. Its text and picture come from the template.</summary>
[Asset("Assets/Bundles/UI/UIView/Notification/Prefabs/NotificationKeyTipsItem.prefab")]
public sealed class NotificationKeyTipsItem : UIItem;
