using ContentBuild;
using ContentBuild.Checks;
using ContentBuild.Simulation;
using ContentBuild.Tables;

const string Content = "content";
const int DaysToPlay = 45;

var diagnostics = new Diagnostics();
switch (args)
{
    case ["simulate", .. var days]:
        var played = new ContentTables(Content, diagnostics);
        return PlayThrough.Run(played, Content, days is [var number] ? int.Parse(number) : DaysToPlay, Console.Out) ? 0 : 1;
    case [var content, var output]:
        var tables = TableCompiler.Compile(content, output, diagnostics);
        ContentChecks.Run(tables, content, diagnostics);
        foreach (var line in diagnostics.Lines)
            Console.Error.WriteLine(Path.Combine(content, line));
        return diagnostics.HasErrors ? 1 : 0;
    default:
        Console.Error.WriteLine("""
            ContentBuild <content folder> <output folder>   builds what the game reads
            ContentBuild simulate [days]                    plays the opening with the tables in content/
            """);
        return 1;
}
