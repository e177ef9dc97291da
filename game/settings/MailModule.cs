namespace Hotfix.Game.Modules;

/// <summary>No mail yet.</summary>
public sealed class MailModule : ModuleBase
{
    public Task<bool> InitMailList() => Task.FromResult(true);
}
