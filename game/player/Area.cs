namespace Hotfix.Game.Modules;

/// <summary>A part of an island below the fog.</summary>
public sealed record Area(int Id);
