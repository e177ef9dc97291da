using ContentBuild;
using ContentBuild.Pictures;

switch (args)
{
    case ["pages", var built, var target]:
        ContentDump.Pages(built, target);
        return 0;
    case ["sounds", var built, var target]:
        ContentDump.Sounds(built, target);
        return 0;
    case ["export", var built, var target]:
        ContentExport.Run(built, target);
        return 0;
    case ["icon", var picture, var target]:
        IconFile.Save(picture, target);
        return 0;
    case [var content, var output, .. var server]:
        var diagnostics = ContentBuilder.Run(content, output);
        foreach (string file in server)
            JsonCheck.Run(file, File.ReadAllText(file), diagnostics);
        foreach (string line in diagnostics.Lines)
            Console.Error.WriteLine(Path.Combine(content, line));
        return diagnostics.HasErrors ? 1 : 0;
    default:
        Console.Error.WriteLine(
            """
            ContentBuild <content folder> <output folder>   builds what the game reads; checks JSON files named after that
            ContentBuild export <output folder> <folder>    copies what a published game needs
            ContentBuild icon <SVG file> <ICO file>         draws the icon of a Windows program
            ContentBuild pages <output folder> <folder>     writes the atlas pages as PNG
            ContentBuild sounds <output folder> <folder>    writes the sounds as WAV
            """
        );
        return 1;
}
