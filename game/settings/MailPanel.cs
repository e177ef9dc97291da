namespace Hotfix.Game.UI.Settings;

/// <summary>Not built yet: without a template its button stays hidden.</summary>
public sealed class MailPanel : UIPanel;
