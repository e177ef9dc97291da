using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Tasks;

/// <summary>What a row of the daily tasks is opened with.</summary>
/// <param name="IsLast">It is the all-clear task.</param>
/// <param name="Root">Where the day's prize appears.</param>
public readonly record struct TaskContext(TaskInfo TaskInfo, int Index, bool IsLast, Transform Root);
