namespace Ostrel.Core.FileReaders;

public interface IFileReaderAsync
{
    /// <summary>Fails at once when there is no such file.</summary>
    IFileReaderRequest ReadAllBytesAsync(string path);
}

public interface IFileReaderRequest
{
    /// <summary>Returns null until the file is read, and after a failure.</summary>
    byte[]? GetBytes();
}
