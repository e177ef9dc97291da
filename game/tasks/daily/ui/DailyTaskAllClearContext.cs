using GameEngine;

namespace Hotfix.Game.Common.EventContexts;

/// <summary>Payload of <see cref="EventIdDef.ClickAllClear"/>, raised when the day's prize is claimed.</summary>
/// <param name="Ids">The tasks that were claimed with it and are still to be paid.</param>
/// <param name="Item">Where their rewards fly from.</param>
/// <param name="Id">The bubble that holds the prize.</param>
public readonly record struct DailyTaskAllClearContext(List<int> Ids, Transform Item, ulong Id);
