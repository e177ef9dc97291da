/*
 * Reports no available task, whatever theme id is asked for.
 */
namespace Hotfix.Game.Modules;

/// <summary>No themes yet.</summary>
public sealed class ThemeTaskModule : ModuleBase
{
    public bool CheckHasAvailableTask(int themeTaskId) => false;
}
