namespace Hotfix.Game.Scenes.Board;

/// <summary>The resources that fly out of several items. The delay is in milliseconds.</summary>
public sealed record ResourceAddEventContext(int Delay)
{
    public List<ResourceAddContext> ResourceAddContexts { get; } = [];
}
