namespace Hotfix.Game.UI.Home;

/// <summary>Its text and picture come with the template.</summary>
[Asset("Assets/Bundles/UI/UIView/Notification/Prefabs/NotificationKeyTipsItem.prefab")]
public sealed class NotificationKeyTipsItem : UIItem;
