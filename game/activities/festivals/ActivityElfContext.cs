namespace Hotfix.Game.Modules;

/// <summary>Identifies one elf on the board.</summary>
public sealed record ActivityElfContext(int ActivityId, ulong BubbleId);
