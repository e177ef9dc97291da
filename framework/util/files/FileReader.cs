using Ostrel.Core.Crypto;
using Ostrel.Core.Loggers;
using Ostrel.Core.Utils;

namespace Ostrel.Core.FileReaders;

/// <summary>
/// Reads whole files: from disk for paths in the user's folder, from the shipped data for all others. With a crypto service it decrypts
/// the bytes.
/// </summary>
public class FileReader(ICryptoService? crypto, byte[]? key, int keyLength) : IFileReader
{
    protected readonly ICryptoService? _crypto = crypto;
    protected readonly byte[]? _key = key;
    protected readonly int _keyLength = keyLength;

    public FileReader()
        : this(null, null, 0) { }

    public virtual byte[] ReadAllBytes(string path)
    {
        byte[] bytes = IsUserFile(path) ? File.ReadAllBytes(path) : ShippedData.Read(path).ToArray();
        return _crypto == null ? bytes : Decrypt(_crypto, bytes, path);
    }

    public virtual string ReadAllText(string path)
    {
        using var reader = new StreamReader(IsUserFile(path) ? File.OpenRead(path) : ShippedData.OpenRead(path));
        return reader.ReadToEnd();
    }

    public bool FileExist(string path) => IsUserFile(path) ? File.Exists(path) : ShippedData.FileExists(path);

    public bool IsFileExist(string path) => FileExist(path);

    /// <summary>A path with ".." could leave the user's folder, so it is looked up in the content pack, which has no such entry.</summary>
    private static bool IsUserFile(string path) => PathUtils.IsFileInPersistentDataPath(path) && !PathUtils.HasParentComponent(path);

    private byte[] Decrypt(ICryptoService service, byte[] bytes, string path)
    {
        Logger.Info("Decrypt data started: {0}", path);
        byte[] output = new byte[bytes.Length];
        service.Decrypt(bytes, output, _key!, _keyLength);
        Logger.Info("Decrypt data finished: {0}", path);
        return output;
    }
}
