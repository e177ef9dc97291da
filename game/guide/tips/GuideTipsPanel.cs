namespace Hotfix.Game.UI.Guide;

/// <summary>The tip arrow with a word beside it.</summary>
[Asset("Assets/Bundles/UI/UIView/Guide/Prefabs/GuideTipsPanel.prefab")]
public sealed class GuideTipsPanel : GuideTipsArrow;
