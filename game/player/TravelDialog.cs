namespace Hotfix.Game.UI.Travel;

/// <summary>Not built yet: without a template its button stays hidden.</summary>
public sealed class TravelDialog : UIPanel;
