namespace Hotfix.Game.UI.Popup;

/// <summary>"Look here", for as long as its owner shows it.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/GuideTipsPopup.prefab")]
public sealed class CastleArrowPopup : UIObject;
