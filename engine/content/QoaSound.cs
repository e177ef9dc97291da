using System.Buffers.Binary;

namespace GameEngine;

/// <summary>
/// A sound compressed as QOA to a fifth of its size. Its frames of up to 5120 samples per channel can be decoded in any order, so music can
/// start anywhere and be streamed.
/// </summary>
public sealed class QoaSound
{
    public const int Magic = 0x716f6166; // "qoaf"
    public const int FrameLength = SliceLength * SlicesInFrame;
    public const int SliceLength = 20;
    private const int SlicesInFrame = 256;
    private const int FileHead = 8;
    private const int FrameHead = 8;
    private const int StateBytes = 16;

    private readonly ReadOnlyMemory<byte> _bytes;

    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Samples per channel.</summary>
    public int Length { get; }
    public int Frames => (Length + FrameLength - 1) / FrameLength;

    /// <exception cref="InvalidDataException">The bytes are not a valid QOA sound.</exception>
    public QoaSound(ReadOnlyMemory<byte> bytes)
    {
        var head = bytes.Span;
        if (head.Length < FileHead + FrameHead || BinaryPrimitives.ReadInt32BigEndian(head) != Magic)
            throw new InvalidDataException("This is no QOA sound.");
        _bytes = bytes;
        Length = BinaryPrimitives.ReadInt32BigEndian(head[4..]);
        Channels = head[FileHead];
        Rate = BinaryPrimitives.ReadInt32BigEndian(head[FileHead..]) & 0xffffff;
        if (Length <= 0 || Channels == 0 || Rate == 0 || bytes.Length < Start(Frames - 1) + Size(Frames - 1))
            throw new InvalidDataException("This QOA sound is damaged.");
    }

    private int SamplesIn(int frame) => Math.Min(FrameLength, Length - frame * FrameLength);

    private int Size(int frame) => FrameHead + Channels * (StateBytes + 8 * ((SamplesIn(frame) + SliceLength - 1) / SliceLength));

    private long Start(int frame) => FileHead + (long)frame * (FrameHead + Channels * (StateBytes + 8 * SlicesInFrame));

    /// <summary>Decodes all samples, interleaved.</summary>
    public short[] Decode()
    {
        short[] samples = new short[Length * Channels];
        for (int frame = 0; frame < Frames; frame++)
            Decode(frame, samples.AsSpan(frame * FrameLength * Channels));
        return samples;
    }

    /// <summary>Decodes one frame, interleaved, and returns its number of samples per channel.</summary>
    public int Decode(int frame, Span<short> target)
    {
        int samples = SamplesIn(frame);
        var source = _bytes.Span.Slice((int)Start(frame) + FrameHead);
        for (int channel = 0; channel < Channels; channel++)
        {
            var predictor = new QoaPredictor { State = (Bits(source, channel * StateBytes), Bits(source, channel * StateBytes + 8)) };
            for (int at = 0; at < samples; at += SliceLength)
            {
                ulong slice = Bits(source, Channels * StateBytes + 8 * (at / SliceLength * Channels + channel));
                int[] residuals = QoaPredictor.Residuals[slice >> 60];
                int end = Math.Min(samples, at + SliceLength);
                for (int i = at; i < end; i++, slice <<= 3)
                    target[i * Channels + channel] = predictor.Next(predictor.Predict(), residuals[slice >> 57 & 7]);
            }
        }
        return samples;
    }

    private static ulong Bits(ReadOnlySpan<byte> source, int at) => BinaryPrimitives.ReadUInt64BigEndian(source[at..]);
}
