using System.Buffers.Binary;
using GameEngine;

namespace ContentBuild.Sounds;

/// <summary>Encodes samples as QOA, at 3.2 bits each. Each slice uses the one of 16 scales that gives the least error.</summary>
internal static class QoaEncoder
{
    /// <param name="samples">The interleaved samples.</param>
    public static byte[] Encode(ReadOnlySpan<short> samples, int channels, int rate)
    {
        int length = samples.Length / channels;
        using var file = new MemoryStream();
        Write32(file, QoaSound.Magic);
        Write32(file, length);
        var predictors = Enumerable.Repeat(QoaPredictor.Start, channels).ToArray();
        for (int at = 0; at < length; at += QoaSound.FrameLength)
            WriteFrame(file, samples[(at * channels)..(Math.Min(length, at + QoaSound.FrameLength) * channels)], predictors, rate);
        return file.ToArray();
    }

    private static void WriteFrame(Stream file, ReadOnlySpan<short> samples, QoaPredictor[] predictors, int rate)
    {
        int channels = predictors.Length;
        int length = samples.Length / channels;
        int slices = (length + QoaSound.SliceLength - 1) / QoaSound.SliceLength;
        Write32(file, channels << 24 | rate);
        Write32(file, length << 16 | 8 + channels * (16 + 8 * slices));
        foreach (ref var predictor in predictors.AsSpan())
        {
            var state = predictor.State;
            Write64(file, state.Past);
            Write64(file, state.Weights);
            // The decoder continues from the state truncated to 16 bits, so the encoder must, too.
            predictor.State = state;
        }

        Span<short> slice = stackalloc short[QoaSound.SliceLength];
        for (int at = 0; at < length; at += QoaSound.SliceLength)
        for (int channel = 0; channel < channels; channel++)
        {
            int count = Math.Min(QoaSound.SliceLength, length - at);
            for (int i = 0; i < count; i++)
                slice[i] = samples[(at + i) * channels + channel];
            Write64(file, BestSlice(slice[..count], ref predictors[channel]));
        }
    }

    private static ulong BestSlice(ReadOnlySpan<short> samples, ref QoaPredictor predictor)
    {
        var (least, best, after) = (long.MaxValue, 0UL, predictor);
        for (int scale = 0; scale < QoaPredictor.Residuals.Length; scale++)
        {
            var tried = predictor;
            var (error, bits) = (0L, (ulong)scale);
            foreach (short sample in samples)
            {
                int prediction = tried.Predict();
                int code = Nearest(QoaPredictor.Residuals[scale], sample - prediction);
                long off = sample - tried.Next(prediction, QoaPredictor.Residuals[scale][code]);
                error += off * off + tried.WeightPenalty;
                bits = bits << 3 | (uint)code;
                if (error >= least)
                    break;
            }
            if (error < least)
                (least, best, after) = (error, bits << 3 * (QoaSound.SliceLength - samples.Length), tried);
        }
        predictor = after;
        return best;
    }

    private static int Nearest(int[] residuals, int wanted)
    {
        int best = wanted < 0 ? 1 : 0;
        for (int code = best + 2; code < residuals.Length; code += 2)
            if (Math.Abs(residuals[code] - wanted) < Math.Abs(residuals[best] - wanted))
                best = code;
        return best;
    }

    private static void Write32(Stream file, int value)
    {
        Span<byte> bytes = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(bytes, value);
        file.Write(bytes);
    }

    private static void Write64(Stream file, ulong value)
    {
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64BigEndian(bytes, value);
        file.Write(bytes);
    }
}
