namespace Hotfix.Game.UI.Home;

/// <summary>Explains selling to a player who taps its button instead of dragging it.</summary>
[Asset("Assets/Bundles/UI/UIView/Home/Prefabs/SellTipDialog.prefab")]
[UIView(UILevel.Window)]
public sealed class SellTipDialog : ToolTipDialog;
