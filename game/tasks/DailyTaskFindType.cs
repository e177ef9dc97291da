namespace Hotfix.Game.Common.EventContexts;

/// <summary>Which items on the board arrows should point at.</summary>
/// <param name="FindType">Goods ids, or goods types, which are below 100.</param>
public readonly record struct DailyTaskFindType(int TaskType, IReadOnlyList<int> FindType);
