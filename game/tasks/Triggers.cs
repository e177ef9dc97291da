/*
 * Defines what callers and the trigger module exchange: event types, arguments that say what to
 * listen for, results that say what happened, and a wrapper for asynchronous handlers. A caller
 * passes a type, arguments and a handler to AddTrigger, then reads the outcome through GetResult.
 */
namespace Hotfix.Game.Modules;

/// <summary>
/// The values are explicit and have gaps, so a new name does not shift the others.
/// </summary>
public enum TriggerTypeDef { SceneLevelUp = 0, GetNewGoods = 1, AddResource = 2, UnlockAnyArea = 6, ActiveSpecifiedArea = 7, GetMainTask = 23, AddGoods = 28, ClickUnactivatedArea = 37 }
public enum TriggerPriorityDef { SceneCameraMove = 1 }
/// <summary>
/// Callers must expect null from GetResult.
/// </summary>
public interface IUniversalTrigger { T? GetResult<T>() where T : class; }
public class UniversalTriggerArgs { public static readonly UniversalTriggerArgs Empty = new(); }
public sealed class UTAAddResource(ResourceType type) : UniversalTriggerArgs { public ResourceType ResourceType = type; }
public sealed class UTAGetNewGoods(int id) : UniversalTriggerArgs { public int GoodsId = id; }
public sealed class UTAAddGoods(int id) : UniversalTriggerArgs { public int GoodId = id; }
public sealed class UTASceneLevelUp(int scene, int level) : UniversalTriggerArgs { public int SceneId = scene, Level = level; }
public sealed class UTRUnlockAnyArea { public int AreaId; }
public sealed class UTRClickUnactivatedArea { public int AreaId; }
public sealed class UTRGetNewGoods { public int GoodsId; }
public sealed class UTRAddGoods { public int GoodsId; }
/// <summary>
/// The delegate is stored as a plain object, so whoever runs it must cast it back to this exact
/// type.
/// </summary>
public sealed class UTHFunctorAsync(Func<IUniversalTrigger, CancellationToken, Task> action, TriggerPriorityDef priority) { public object Action = action; public int Priority = (int)priority; }
public sealed class UTAActiveSpecifiedArea(int areaId) : UniversalTriggerArgs { public int AreaId = areaId; }
