/*
 * Pairs a resource type with an amount, compared by value.
 */
namespace Hotfix.Game.Common.EventContexts;

public sealed record ResourcesContext(ResourceType ResourceType, int ResourcesCount);
