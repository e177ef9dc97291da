namespace Hotfix.Game.Modules;

/// <summary>Holds no materials yet.</summary>
public sealed class MaterialModule : ModuleBase;
