using System.Globalization;
using ContentBuild;
using ContentBuild.Simulation;
using ContentBuild.Tables;

switch (args)
{
    case ["pages", var built, var target]:
        Look.Pages(built, target);
        return 0;
    case ["sounds", var built, var target]:
        Look.Sounds(built, target);
        return 0;
    case ["export", var built, var target]:
        ContentExport.Run(built, target);
        return 0;
    case ["simulate", .. var days]:
        const int DaysToPlay = 45;
        var tables = new ContentTables("content", new());
        return PlayThrough.Run(
            tables,
            "content",
            days.Length > 0 ? int.Parse(days[0], CultureInfo.InvariantCulture) : DaysToPlay,
            Console.Out
        )
            ? 0
            : 1;
    case [var content, var output]:
        var diagnostics = ContentBuilder.Run(content, output);
        foreach (var line in diagnostics.Lines)
            Console.Error.WriteLine(Path.Combine(content, line));
        return diagnostics.HasErrors ? 1 : 0;
    default:
        Console.Error.WriteLine(
            """
            ContentBuild <content folder> <output folder>   builds what the game reads
            ContentBuild export <output folder> <folder>    copies what a published game needs
            ContentBuild pages <output folder> <folder>     writes the atlas pages as PNG
            ContentBuild simulate [days]                    plays the opening and tells how fast players get on
            ContentBuild sounds <output folder> <folder>    writes the sounds as WAV
            """
        );
        return 1;
}
