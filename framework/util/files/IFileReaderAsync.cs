namespace Ostrel.Core.FileReaders;

public interface IFileReaderAsync
{
    /// <summary>Fails at once when there is no such file.</summary>
    IFileReaderRequest ReadAllBytesAsync(string path);
}

public interface IFileReaderRequest
{
    /// <summary>Null until the file is read, and for good when that failed.</summary>
    byte[]? GetBytes();
}
