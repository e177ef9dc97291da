namespace Hotfix.Game.UI.Home;

/// <summary>Not built yet: without a template its button stays hidden.</summary>
public sealed class ShovelTipDialog : UIPanel;
