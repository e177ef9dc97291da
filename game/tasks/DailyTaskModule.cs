/*
 * Answers with constants: nothing is available, and both counts stay at zero.
 */
namespace Hotfix.Game.Modules;

/// <summary>No daily tasks yet.</summary>
public sealed class DailyTaskModule : ModuleBase
{
    public bool JudgeCurrentAvailable() => false;

    public int GetCurrentFinishCount() => 0;

    public int GetCurrentTaskCount() => 0;
}
