namespace Hotfix.Game.Modules;

/// <summary>The bubbles of one island.</summary>
public sealed class ServerBubble
{
    /// <summary>The last id given out.</summary>
    public ulong BubbleMaxId { get; set; }

    public Dictionary<ulong, BubbleContext> BubbleDic { get; } = [];
}
