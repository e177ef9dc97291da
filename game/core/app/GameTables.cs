namespace Hotfix.Engine;

/// <summary>The configuration tables of content/tables.</summary>
public static class GameTables
{
    public static IConfigReader Reader => GameApp.Instance().GetConfigReader();
}
