namespace Hotfix.Game.Scenes.Board;

/// <summary>What flies out of one item.</summary>
public sealed record ResourceAddContext(ulong EntityId, List<ResourcesContext> ResourcesContexts);
