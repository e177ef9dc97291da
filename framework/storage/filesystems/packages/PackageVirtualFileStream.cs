namespace Ostrel.Core.FileSystems;

/// <summary>A file of a package, whole in a rented buffer. Writing changes this copy only.</summary>
public sealed class PackageVirtualFileStream : VirtualFileStream
{
    private readonly byte[] _dataBuffer;
    private readonly MemoryStream _memoryStream;
    private bool _closed;

    private PackageVirtualFileStream(ArraySegment<byte> content)
    {
        _dataBuffer = content.Array!;
        _memoryStream = new(_dataBuffer);
        _memoryStream.SetLength(content.Count);
        Length = content.Count;
    }

    public override bool CanRead => !_closed;
    public override bool CanSeek => !_closed;
    public override bool CanWrite => false;
    public override long Length { get; }

    protected override MemoryStream Content => _closed ? throw new PackageStreamClosedException() : _memoryStream;

    public byte[] ToArray() => Content.ToArray();

    /// <summary>Always refuses: the buffer belongs to the pool.</summary>
    public byte[] GetBuffer() => Content.GetBuffer();

    /// <summary>Reads the block and closes <paramref name="package"/>.</summary>
    internal static PackageVirtualFileStream Open(PackageVirtualFileSystemStream package, PackageBlockInfo block)
    {
        using (package)
            return new(PackageBlocks.Read(package, block));
    }

    protected override void Dispose(bool disposing)
    {
        if (!_closed)
            BufferPool.Shared.Return(_dataBuffer, clearArray: true);
        _closed = true;
        base.Dispose(disposing);
    }
}
