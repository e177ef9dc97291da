namespace Hotfix.Game.UI.Popup;

/// <summary>Marks a box that counts for the running treasure hunt.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/BoxActivityPopup.prefab")]
public sealed class BoxActivityPopup : UIObject;
