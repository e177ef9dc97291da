namespace Hotfix.Game.UI.Home;

/// <summary>Explains the shovel to a player who taps its button instead of dragging it.</summary>
[Asset("Assets/Bundles/UI/UIView/Home/Prefabs/ShovelTipDialog.prefab")]
[UIView(UILevel.Window)]
public sealed class ShovelTipDialog : ToolTipDialog;
