namespace Hotfix.Game.Common.EventContexts;

/// <summary>Which items on the board arrows should point at.</summary>
public readonly record struct DailyTaskFindType(int TaskType, IReadOnlyList<GoodsTypeDef> FindType);
