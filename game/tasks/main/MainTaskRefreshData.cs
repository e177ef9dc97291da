using System.Numerics;

namespace Hotfix.Game.Common.EventContexts;

/// <summary>
/// Tasks for the home screen's list: new ones, or all open ones when the island is entered. <c>Transforms</c> maps an index in <c>Ids</c>
/// to the world position from which that card flies in.
/// </summary>
public readonly record struct MainTaskRefreshData(
    List<int>? Ids,
    bool IsAddNewTask,
    bool IsEnterScene,
    IReadOnlyDictionary<int, Vector3>? Transforms
);
