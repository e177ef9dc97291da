/*
 * Supplies the refusing half of a stream, so that a subclass such as DecodedBlock or CodecInput
 * writes only the direction it serves. That subclass must also override the matching CanRead or
 * CanWrite, as both answer false here. Seeking, Length, Position and SetLength throw.
 */
namespace Ostrel.Core.Compress;

/// <summary>A stream that cannot seek. A subclass overrides either reading or writing.</summary>
internal abstract class OneWayStream : Stream
{
    public override bool CanRead => false;
    public override bool CanWrite => false;
    public override bool CanSeek => false;
    public override long Length => throw new NotSupportedException();

    public override long Position
    {
        get => throw new NotSupportedException();
        set => throw new NotSupportedException();
    }

    /// <summary>
    /// Does nothing instead of throwing, because a codec may flush its output and this class
    /// buffers nothing.
    /// </summary>
    public override void Flush() { }

    public override int Read(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();
}
