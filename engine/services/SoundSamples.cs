namespace GameEngine;

/// <summary>
/// A sound as 16-bit samples, read in blocks. A compressed sound is decoded block by block while it plays, so long music costs little time
/// and memory.
/// </summary>
public sealed class SoundSamples
{
    /// <summary>Samples per channel in one block.</summary>
    public const int BlockLength = QoaSound.FrameLength;

    private readonly QoaSound? _packed;
    private readonly short[] _plain = [];

    public SoundSamples(QoaSound packed) => (_packed, Channels, Rate, Length) = (packed, packed.Channels, packed.Rate, packed.Length);

    /// <param name="data">Interleaved when there are two channels.</param>
    public SoundSamples(short[] data, int channels, int rate) =>
        (_plain, Channels, Rate, Length) = (data, channels, rate, data.Length / channels);

    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Samples per channel.</summary>
    public int Length { get; }
    public float Seconds => Length / (float)Rate;

    /// <summary>Reads a block of interleaved samples; the last block may be shorter. Thread-safe.</summary>
    public void ReadBlock(int block, Span<short> target)
    {
        int start = block * BlockLength * Channels;
        if (_packed != null)
            _packed.Decode(block, target);
        else
            _plain.AsSpan(start, Math.Min(BlockLength * Channels, _plain.Length - start)).CopyTo(target);
    }
}
