using GameEngine;

namespace ContentBuild;

/// <summary>A hash of the source files and of the build program, which tells whether the last build is still up to date.</summary>
internal sealed class BuildStamp
{
    private readonly string _file;
    private readonly string _key;

    public BuildStamp(string contentFolder, string outputFolder)
    {
        _file = Path.Combine(outputFolder, "built.stamp");
        var files = ContentFolder
            .FilesIn(contentFolder)
            .OrderBy(file => file.FullName, StringComparer.Ordinal)
            .Select(file => $"{file.FullName} {file.Length} {file.LastWriteTimeUtc.Ticks}");
        _key = BuildCache.Key([typeof(BuildStamp).Module.ModuleVersionId, typeof(ContentFormat).Module.ModuleVersionId, .. files]);
        IsCurrent =
            File.Exists(Path.Combine(outputFolder, ContentFormat.IndexFile)) && File.Exists(_file) && File.ReadAllText(_file) == _key;
    }

    public bool IsCurrent { get; }

    public void Save() => File.WriteAllText(_file, _key);
}
