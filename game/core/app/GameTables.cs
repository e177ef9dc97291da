namespace Hotfix.Engine;

/// <summary>The configuration tables of content/tables.</summary>
public static class GameTables
{
    public static IConfigReader Reader => GameApp.Instance().GetConfigReader();

    /// <summary>All rows of a table in their order, in a list of the caller's own.</summary>
    public static List<T> All<T>()
        where T : class
    {
        var rows = new List<T>();
        Reader.TraverseAllRecord<T>(rows.Add);
        return rows;
    }
}
