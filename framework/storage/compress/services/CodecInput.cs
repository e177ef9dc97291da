namespace Ostrel.Core.Compress.Services;

/// <summary>
/// Throws at the end of the input. The LZMA decoder would read on past cut-off data, and the DEFLATE decoder would report success.
/// </summary>
internal sealed class CodecInput(Stream input, Action<long>? onRead = null) : OneWayStream
{
    private const int ReportInterval = 1 << 16;

    private long _count;

    public override bool CanRead => true;

    public void Report() => onRead?.Invoke(_count);

    public override int ReadByte()
    {
        int value = input.ReadByte();
        Advance(value < 0 ? 0 : 1);
        return value;
    }

    public override int Read(byte[] buffer, int offset, int count) => count == 0 ? 0 : Advance(input.Read(buffer, offset, count));

    private int Advance(int count)
    {
        if (count == 0)
            throw new EndOfStreamException("The compressed data are cut off.");
        _count += count;
        if (_count % ReportInterval < count)
            Report();
        return count;
    }
}
