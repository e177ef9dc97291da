namespace Tests.Framework.Storage;

public sealed class TempFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("storage").FullName;

    public string this[string name] => $"{Path}/{name}";

    /// <summary>The text of every file below a folder, by its relative name.</summary>
    public static Dictionary<string, string> Files(string folder) =>
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories).ToDictionary(file => file[(folder.Length + 1)..], File.ReadAllText);

    public void Write(string name, string text)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(this[name])!);
        File.WriteAllText(this[name], text);
    }

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
