/*
 * Pairs a goods entity's id with the resources collected from it.
 */
namespace Hotfix.Game.Common.EventContexts;

public sealed record GoodsResourcesCollectedEventContext(ulong GoodsEntityId, IReadOnlyList<ResourcesContext> ResourcesContext);
