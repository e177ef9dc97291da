using System.Numerics;

namespace Hotfix.Game.Common.EventContexts;

/// <summary>Tasks that have come, or all of them when an island is entered. New ones fly in from the places of their indexes.</summary>
public readonly record struct MainTaskRefreshData(
    List<int>? Ids,
    bool IsAddNewTask,
    bool IsEnterScene,
    IReadOnlyDictionary<int, Vector3>? Transforms
);
