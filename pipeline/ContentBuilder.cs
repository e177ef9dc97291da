using System.Security.Cryptography;
using ContentBuild.Pictures;
using ContentBuild.Sounds;
using ContentBuild.Templates;
using GameEngine;

namespace ContentBuild;

/// <summary>Builds the content folder into the files that the game reads. Only what changed since the last build is rebuilt.</summary>
public static class ContentBuilder
{
    /// <summary>Returns all errors in the content. If there are any, the output of the last good build stays in place.</summary>
    public static Diagnostics Run(string contentFolder, string outputFolder)
    {
        string output = Directory.CreateDirectory(outputFolder).FullName;
        using var buildLock = AcquireLock(Path.Combine(output, "lock"));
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
        var drawn = new BuildCache(Path.Combine(output, "cache"), ".picture");
        var pages = new BuildCache(Path.Combine(output, ContentFormat.PageFolder), ".page");
        var rendered = new BuildCache(Path.Combine(output, ContentFormat.SoundFolder), ".qoa");
        var pictures = new PictureBuild(content, diagnostics, drawn, pages);
        var sounds = new SoundBuild(content, diagnostics, rendered);
        var templates = new TemplateBuild(content, diagnostics);
        var tables = new TableBuild(content, Path.Combine(output, "tables"), diagnostics);
        foreach (string name in content.Named(".json"))
            JsonCheck.Run(name, content.Text(name), diagnostics);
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
        foreach (string name in content.Unchanged)
            files.Add(ContentFolder.AssetPath(name, Path.GetExtension(name)), content.Files[name]);
        using var pack = new MemoryStream();
        files.Write(pack, pictures, sounds);
        byte[] bytes = pack.ToArray();
        BuildCache.Write(Path.Combine(output, ContentFormat.IndexFile), stream => stream.Write([.. bytes, .. SHA256.HashData(bytes)]));

        // Pages are large and quickly rebuilt, but a running game may still read them. The other caches speed up switching branches.
        pages.RemoveUnused(TimeSpan.FromHours(1));
        drawn.RemoveUnused(TimeSpan.FromDays(7));
        rendered.RemoveUnused(TimeSpan.FromDays(7));
    }

    /// <summary>Takes the lock file, so that a concurrent build waits and then finds the output up to date.</summary>
    private static FileStream AcquireLock(string path)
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
