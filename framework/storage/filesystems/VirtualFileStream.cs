using System.Text;

namespace Ostrel.Core.FileSystems;

/// <summary>A file of a virtual file system; all operations go to the stream that holds its bytes.</summary>
public abstract class VirtualFileStream : Stream, IVirtualFileStream
{
    public const int BufferSize = 8192;

    public override bool CanRead => Content.CanRead;
    public override bool CanSeek => Content.CanSeek;
    public override bool CanWrite => Content.CanWrite;
    public override long Length => Content.Length;

    public override long Position
    {
        get => Content.Position;
        set => Content.Position = value;
    }

    protected abstract Stream Content { get; }

    public override void Flush() => Content.Flush();

    public override long Seek(long offset, SeekOrigin origin) => Content.Seek(offset, origin);

    public override void SetLength(long value) => Content.SetLength(value);

    public override int Read(byte[] buffer, int offset, int count) => Content.Read(buffer, offset, count);

    public override int Read(Span<byte> buffer) => Content.Read(buffer);

    public override void Write(byte[] buffer, int offset, int count) => Content.Write(buffer, offset, count);

    public string ReadAllText()
    {
        Position = 0;
        // A reader looks for the byte-order mark only once, so each call needs its own.
        using var reader = new StreamReader(this, Encoding.UTF8, detectEncodingFromByteOrderMarks: true, BufferSize, leaveOpen: true);
        return reader.ReadToEnd();
    }

    public byte[] ReadAllBytes()
    {
        Position = 0;
        using var reader = new BinaryReader(this, Encoding.UTF8, leaveOpen: true);
        return reader.ReadBytes(checked((int)Length));
    }
}
