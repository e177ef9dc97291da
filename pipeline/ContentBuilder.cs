using System.Security.Cryptography;
using ContentBuild.Pictures;
using ContentBuild.Sounds;
using ContentBuild.Templates;
using GameEngine;

namespace ContentBuild;

/// <summary>Turns the content folder into what the game reads. Only what changed since the last build is made again.</summary>
public static class ContentBuilder
{
    /// <summary>Gives everything that is wrong with the content; if there is anything, the game keeps the last good one.</summary>
    public static Diagnostics Run(string contentFolder, string outputFolder)
    {
        var output = Directory.CreateDirectory(outputFolder).FullName;
        using var alone = WaitForOthers(Path.Combine(output, "lock"));
        var diagnostics = new Diagnostics();
        var stamp = new BuildStamp(contentFolder, output);
        if (!stamp.IsCurrent)
        {
            Build(new ContentFolder(contentFolder), output, diagnostics);
            if (!diagnostics.HasErrors)
                stamp.Save();
        }
        return diagnostics;
    }

    private static void Build(ContentFolder content, string output, Diagnostics diagnostics)
    {
        var drawn = new MadeFiles(Path.Combine(output, "cache"), ".picture");
        var pages = new MadeFiles(Path.Combine(output, ContentFormat.PageFolder), ".page");
        var rendered = new MadeFiles(Path.Combine(output, ContentFormat.SoundFolder), ".qoa");
        var pictures = new PictureBuild(content, diagnostics, drawn, pages);
        var sounds = new SoundBuild(content, diagnostics, rendered);
        var templates = new TemplateBuild(content, diagnostics);
        var tables = new TableBuild(content, Path.Combine(output, "tables"), diagnostics);
        Parallel.Invoke(
            sounds.Run,
            pictures.Run,
            () =>
            {
                tables.Run();
                templates.Run(tables.HasText);
            }
        );
        if (diagnostics.HasErrors)
            return;

        var files = new PackedFiles();
        foreach (var (path, template) in templates.Templates)
            files.Add(path, template);
        foreach (var (path, table) in tables.Files)
            files.Add(path, table);
        foreach (var name in content.Unchanged)
            files.Add(ContentFolder.AssetPath(name, Path.GetExtension(name)), content.Files[name]);
        using var pack = new MemoryStream();
        files.Write(pack, pictures, sounds);
        byte[] bytes = pack.ToArray();
        MadeFiles.Write(Path.Combine(output, ContentFormat.IndexFile), stream => stream.Write([.. bytes, .. SHA256.HashData(bytes)]));

        // Pages are large and soon made again, but a running game may still need them. The rest saves time on the way back to a branch.
        pages.RemoveUnused(TimeSpan.FromHours(1));
        drawn.RemoveUnused(TimeSpan.FromDays(7));
        rendered.RemoveUnused(TimeSpan.FromDays(7));
    }

    /// <summary>Two builds at a time would do the same work twice; the second one finds it done.</summary>
    private static FileStream WaitForOthers(string path)
    {
        while (true)
        {
            try
            {
                return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(path))
            {
                Thread.Sleep(100);
            }
        }
    }
}
