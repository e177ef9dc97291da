namespace Ostrel.Core.FileSystems;

public interface IVirtualFileStream : IDisposable
{
    long Position { get; set; }
    void Flush();
    long Seek(long offset, SeekOrigin origin);
    void SetLength(long value);
    long Length { get; }
    int Read(byte[] buffer, int offset, int count);
    void Write(byte[] buffer, int offset, int count);

    /// <summary>Reads the whole file from position 0, as UTF-8 unless a byte-order mark says otherwise.</summary>
    string ReadAllText();

    /// <summary>Reads the whole file from position 0.</summary>
    byte[] ReadAllBytes();
}
