namespace Hotfix.Game.UI.Activities;

/// <summary>Not built yet: without a template its button stays hidden.</summary>
public sealed class DailyGiftWindow : UIPanel;
