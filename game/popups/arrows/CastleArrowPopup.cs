namespace Hotfix.Game.UI.Popup;

/// <summary>An arrow over an item, which its owner shows and hides.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/GuideTipsPopup.prefab")]
public sealed class CastleArrowPopup : UIObject;
