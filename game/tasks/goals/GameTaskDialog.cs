namespace Hotfix.Game.UI.Tasks;

/// <summary>Not built yet: without a template its button stays hidden.</summary>
public sealed class GameTaskDialog : UIPanel;
