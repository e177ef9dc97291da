namespace Hotfix.Game.UI.Popup;

/// <summary>Has washed up on the beach, but cannot be opened yet.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/AdBottle.prefab")]
public sealed class AdBottle : UIObject;
