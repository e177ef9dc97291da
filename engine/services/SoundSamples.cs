namespace GameEngine;

/// <summary>
/// A sound as 16-bit samples, read in blocks. A packed one is unpacked block by block while it plays, so a long tune costs neither a frame
/// nor much memory.
/// </summary>
public sealed class SoundSamples
{
    /// <summary>Samples a channel.</summary>
    public const int BlockLength = QoaSound.FrameLength;

    private readonly QoaSound? _packed;
    private readonly short[] _plain = [];

    public SoundSamples(QoaSound packed) => (_packed, Channels, Rate, Length) = (packed, packed.Channels, packed.Rate, packed.Length);

    /// <param name="data">Interleaved when there are two channels.</param>
    public SoundSamples(short[] data, int channels, int rate) =>
        (_plain, Channels, Rate, Length) = (data, channels, rate, data.Length / channels);

    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Samples a channel.</summary>
    public int Length { get; }
    public float Seconds => Length / (float)Rate;

    /// <summary>Interleaved; the last block may be shorter. May be called from any thread.</summary>
    public void ReadBlock(int block, Span<short> target)
    {
        int start = block * BlockLength * Channels;
        if (_packed != null)
            _packed.Decode(block, target);
        else
            _plain.AsSpan(start, Math.Min(BlockLength * Channels, _plain.Length - start)).CopyTo(target);
    }
}
