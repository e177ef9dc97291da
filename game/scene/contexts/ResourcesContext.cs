namespace Hotfix.Game.Scenes.Board;

public sealed record ResourcesContext(ResourceType ResourceType, int ResourcesCount);
