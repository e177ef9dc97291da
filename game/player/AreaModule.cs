namespace Hotfix.Game.Modules;

/// <summary>All areas are closed yet.</summary>
public sealed class AreaModule : ModuleBase
{
    /// <summary>The open area of the highest level; none while all are closed.</summary>
    public Area? GetActiveNewArea() => null;
}
