namespace Hotfix.Game.Scenes.Board;

/// <summary>What flies out of items after so many milliseconds.</summary>
public sealed record ResourceAddEventContext(int Delay)
{
    public List<ResourceAddContext> ResourceAddContexts { get; } = [];
}
