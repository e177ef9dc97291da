namespace Hotfix.Game.Modules;

/// <summary>No tasks yet.</summary>
public sealed class MainTaskModule : ModuleBase
{
    /// <summary>All tasks that were ever given, as they are saved.</summary>
    public Dictionary<int, Clientproto.Task> GetMainTaskData() => [];

    public bool TaskIsComplete(int taskId) => false;

    public void FinishHero(int heroId) { }

    /// <summary>Puts new tasks into the list on screen, or all of them when an island is entered.</summary>
    public void AddMainHomeTask(List<int> curIds, List<int> addIds, bool isEnterScene) { }
}
