using System.Security.Cryptography;
using System.Text;

namespace ContentBuild;

/// <summary>
/// A folder of build results, each named after the hash of its inputs. An existing file is reused. A new one is renamed into place
/// only when it is complete, so an interrupted build leaves no half-written file.
/// </summary>
internal sealed class BuildCache(string folder, string ending)
{
    private readonly string _folder = Directory.CreateDirectory(folder).FullName;

    public string NameOf(string key) => key + ending;

    public string PathOf(string key) => Path.Combine(_folder, NameOf(key));

    /// <summary>The path of the file with this key, made now if it is missing.</summary>
    public string Get(string key, Action<Stream> make)
    {
        string path = PathOf(key);
        if (File.Exists(path))
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
        else
            Write(path, make);
        return path;
    }

    /// <summary>Replaces a file atomically.</summary>
    public static void Write(string path, Action<Stream> write)
    {
        string unfinished = $"{path}.{Path.GetRandomFileName()}";
        try
        {
            using (var stream = File.Create(unfinished))
                write(stream);
            File.Move(unfinished, path, overwrite: true);
        }
        catch
        {
            File.Delete(unfinished);
            throw;
        }
    }

    /// <summary>Deletes the files that no build has used for the given time.</summary>
    public void RemoveUnused(TimeSpan maxAge)
    {
        foreach (var file in new DirectoryInfo(_folder).EnumerateFiles().Where(file => file.LastWriteTimeUtc < DateTime.UtcNow - maxAge))
            file.Delete();
    }

    public static string Key(params IEnumerable<object> parts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (object part in parts)
        {
            hash.AppendData(part as byte[] ?? Encoding.UTF8.GetBytes(FormattableString.Invariant($"{part}")));
            hash.AppendData([0]);
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 12));
    }
}
