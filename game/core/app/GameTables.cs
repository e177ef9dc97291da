namespace Hotfix.Engine;

/// <summary>The configuration tables of content/tables.</summary>
public static class GameTables
{
    public static IConfigReader Reader => GameApp.Instance().GetConfigReader();

    /// <summary>Returns a new list of all rows of a table, in table order.</summary>
    public static List<T> All<T>()
        where T : class
    {
        var rows = new List<T>();
        Reader.TraverseAllRecord<T>(rows.Add);
        return rows;
    }
}
