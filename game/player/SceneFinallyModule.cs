namespace Hotfix.Game.Modules;

/// <summary>No story has an end yet.</summary>
public sealed class SceneFinallyModule : ModuleBase
{
    /// <summary>Whether the story of the present island is over.</summary>
    public bool GetSceneFinally() => false;
}
