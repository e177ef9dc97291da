namespace Hotfix.Game.UI.Popup;

/// <summary>Marks a site that a craftsman could build while no worker is free.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/CraftsmenMarkPopup.prefab")]
public sealed class CraftsmenMarkPopup : UIObject;
