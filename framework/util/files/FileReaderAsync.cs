using Ostrel.Core.Crypto;

namespace Ostrel.Core.FileReaders;

/// <summary>A file reader that can also read on a worker thread.</summary>
public class FileReaderAsync(ICryptoService? crypto, byte[]? key, int keyLength) : FileReader(crypto, key, keyLength), IFileReaderAsync
{
    public virtual IFileReaderRequest ReadAllBytesAsync(string path) => new FileReaderRequest(path, _crypto, _key, _keyLength);
}
