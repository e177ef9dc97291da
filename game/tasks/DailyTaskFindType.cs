namespace Hotfix.Game.Common.EventContexts;

/// <summary>Asks the board to point arrows at the items that a task needs.</summary>
/// <param name="FindType">Goods ids, or goods types, which are below 100.</param>
public readonly record struct DailyTaskFindType(int TaskType, IReadOnlyList<int> FindType);
