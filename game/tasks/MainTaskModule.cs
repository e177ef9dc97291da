namespace Hotfix.Game.Modules;

/// <summary>No tasks yet.</summary>
public sealed class MainTaskModule : ModuleBase
{
    public bool TaskIsComplete(int taskId) => false;
    public void FinishHero(int heroId) { }
}
