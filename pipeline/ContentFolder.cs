using GameEngine;

namespace ContentBuild;

/// <summary>The source files, by their path below the content folder with "/" between the names.</summary>
internal sealed class ContentFolder
{
    private readonly Dictionary<string, byte[]> _files;

    public string Folder { get; }
    public IReadOnlyDictionary<string, byte[]> Files => _files;

    public ContentFolder(string folder)
    {
        Folder = folder;
        _files = FilesIn(folder)
            .AsParallel()
            .ToDictionary(file => Path.GetRelativePath(folder, file.FullName).Replace('\\', '/'), file => File.ReadAllBytes(file.FullName));
    }

    /// <summary>All files except hidden ones, which editors and file managers leave behind.</summary>
    public static IEnumerable<FileInfo> FilesIn(string folder) =>
        new DirectoryInfo(folder).EnumerateFiles("*", new EnumerationOptions { RecurseSubdirectories = true });

    /// <summary>The files with this ending, sorted so that the same content always gives the same output.</summary>
    public IEnumerable<string> Named(string ending) =>
        _files.Keys.Where(name => name.EndsWith(ending, StringComparison.Ordinal)).Order(StringComparer.Ordinal);

    /// <summary>The files that are packed unchanged, because they are not compiled into something else.</summary>
    public IEnumerable<string> Unchanged =>
        _files
            .Keys.Order(StringComparer.Ordinal)
            .Where(name =>
                Path.GetExtension(name) is not (".svg" or ".sound" or ".prefab" or ".mat" or ".xml" or ".csv")
                && Path.GetFileName(name) is not ("rig.txt" or "instruments.txt")
            );

    /// <summary>A missing file reads as an empty one.</summary>
    public string Text(string name) => new StreamReader(new MemoryStream(_files.GetValueOrDefault(name, []))).ReadToEnd();

    /// <summary>The rows of a simple CSV file (no quoting) with their line numbers, without the header line.</summary>
    public IEnumerable<(int Line, string[] Cells)> Rows(string name) =>
        Text(name)
            .Split('\n')
            .Select((text, i) => (Line: i + 1, Text: text.Trim()))
            .Skip(1)
            .Where(row => row.Text.Length > 0)
            .Select(row => (row.Line, row.Text.Split(',')));

    /// <summary>The path by which the game loads a source file, given the extension of its built form.</summary>
    public static string AssetPath(string name, string ending)
    {
        string path = Path.ChangeExtension(name, ending);
        // The shell loads its start-up files, below Game/, without the asset root.
        return name.StartsWith("Game/", StringComparison.Ordinal) ? path : ContentFormat.AssetRoot + path;
    }
}
