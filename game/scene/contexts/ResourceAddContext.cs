namespace Hotfix.Game.Scenes.Board;

/// <summary>The resources that fly out of one item.</summary>
public sealed record ResourceAddContext(ulong EntityId, List<ResourcesContext> ResourcesContexts);
