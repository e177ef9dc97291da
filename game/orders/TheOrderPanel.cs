namespace Hotfix.Game.UI.Orders;

/// <summary>Not built yet: without a template its button stays hidden.</summary>
public sealed class TheOrderPanel : UIPanel;
