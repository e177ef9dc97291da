namespace Hotfix.Game.UI.Popup;

/// <summary>There is a treasure hunt, and this box counts.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/BoxActivityPopup.prefab")]
public sealed class BoxActivityPopup : UIObject;
