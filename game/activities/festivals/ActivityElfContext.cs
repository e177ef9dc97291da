namespace Hotfix.Game.Modules;

/// <summary>Names one elf on the board.</summary>
public sealed record ActivityElfContext(int ActivityId, ulong BubbleId);
