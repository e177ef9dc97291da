namespace Hotfix.Game.UI.Popup;

/// <summary>No worker is free, but a craftsman could do it.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/CraftsmenMarkPopup.prefab")]
public sealed class CraftsmenMarkPopup : UIObject;
