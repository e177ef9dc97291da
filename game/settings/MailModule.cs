namespace Hotfix.Game.Modules;

/// <summary>An empty mailbox yet.</summary>
public sealed class MailModule : ModuleBase;
