using ContentBuild.Tables;

namespace ContentBuild.Checks;

/// <summary>Runs every <see cref="ICheck"/> on the tables.</summary>
public static class ContentChecks
{
    public static void Run(ContentTables tables, string contentFolder, Diagnostics diagnostics)
    {
        var game = new GameData(tables, contentFolder);
        var report = new Report(tables, diagnostics);
        var checks = typeof(ICheck).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(ICheck)));
        foreach (var type in checks.OrderBy(type => type != typeof(References)))
        {
            ((ICheck)Activator.CreateInstance(type)!).Run(game, report);
            // What is missing breaks most other rules, too.
            if (type == typeof(References) && diagnostics.HasErrors)
                return;
        }
    }
}
