namespace Hotfix.Game.UI.Shop;

/// <summary>Not built yet: without a template its button stays hidden.</summary>
public sealed class DailyAdDialog : UIPanel;
