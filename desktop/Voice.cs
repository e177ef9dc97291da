using GameEngine;

namespace Desktop;

/// <summary>One sound that plays. Loudness never jumps: every change takes as long as one piece, some milliseconds, so that nothing clicks.</summary>
internal sealed class Voice(int number, SoundSamples samples, float start, float volume, bool loop)
{
    private readonly int _length = samples.Length;

    /// <summary>Two unpacked blocks, an even and an odd one, because a sample is mixed with the next, which may lie in the next block.</summary>
    private readonly short[] _blocks = new short[2 * SoundSamples.BlockLength * samples.Channels];
    private readonly int[] _blockNumbers = [-1, -1];
    private double _position = start * samples.Rate;
    private float _loudness = volume;

    public int Number => number;
    public float Volume { get; set; } = volume;
    public bool IsPaused { get; set; }
    public bool IsStopped { get; set; }

    public bool HasEnded => _position >= _length || IsStopped && _loudness == 0;

    /// <summary>Adds its next piece to left and right in turn.</summary>
    public void AddTo(Span<float> piece, int rate)
    {
        float wanted = IsPaused || IsStopped ? 0 : Volume;
        if (IsPaused && _loudness == 0)
            return;
        float change = (wanted - _loudness) / (piece.Length / 2);
        double step = samples.Rate / (double)rate;
        for (int i = 0; i < piece.Length && _position < _length; i += 2)
        {
            _loudness += change;
            piece[i] += SampleAt(0) * _loudness;
            piece[i + 1] += SampleAt(samples.Channels - 1) * _loudness;
            _position += step;
            if (loop && _position >= _length)
                _position -= _length;
        }
        _loudness = wanted;
    }

    private float SampleAt(int channel)
    {
        int at = (int)_position,
            next = at + 1 < _length ? at + 1
            : loop ? 0
            : at;
        float a = Read(at, channel),
            b = Read(next, channel);
        return (a + (b - a) * (float)(_position - at)) / 32768;
    }

    private short Read(int sample, int channel)
    {
        int block = sample / SoundSamples.BlockLength,
            half = _blocks.Length / 2;
        var unpacked = _blocks.AsSpan(block % 2 * half, half);
        if (_blockNumbers[block % 2] != block)
            samples.ReadBlock(_blockNumbers[block % 2] = block, unpacked);
        return unpacked[sample % SoundSamples.BlockLength * samples.Channels + channel];
    }
}
