namespace Hotfix.Game.Modules;

/// <summary>No artworks yet.</summary>
public sealed class ArtworkModule : ModuleBase;
