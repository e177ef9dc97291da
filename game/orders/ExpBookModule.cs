namespace Hotfix.Game.Modules;

/// <summary>Holds no books yet.</summary>
public sealed class ExpBookModule : ModuleBase;
