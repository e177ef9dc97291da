/*
 * AddTo steps through the samples, SampleAt interpolates between two of them, and Read decodes
 * blocks on demand. Pausing and stopping only set flags, which the next AddTo turns into a fade;
 * HasEnded then tells the owner when to drop the voice.
 */
using GameEngine;

namespace Desktop;

/// <summary>One playing sound. Volume changes are ramped over one buffer, a few milliseconds, to avoid clicks.</summary>
internal sealed class Voice(int number, SoundSamples samples, float start, float volume, bool loop)
{
    private readonly int _length = samples.Length;

    /// <summary>Two decoded blocks, one even and one odd, because interpolation may need a sample of the next block.</summary>
    private readonly short[] _blocks = new short[2 * SoundSamples.BlockLength * samples.Channels];
    /// <summary>
    /// No block has number -1, so the first read of each half decodes.
    /// </summary>
    private readonly int[] _blockNumbers = [-1, -1];
    private double _position = start * samples.Rate;
    private float _currentVolume = volume;

    public int Number => number;
    public float Volume { get; set; } = volume;
    public bool IsPaused { get; set; }
    public bool IsStopped { get; set; }

    /// <summary>
    /// A stopped voice stays until its fade has reached 0, or it would end with a click.
    /// </summary>
    public bool HasEnded => _position >= _length || IsStopped && _currentVolume == 0;

    /// <summary>Mixes the next samples into an interleaved stereo buffer.</summary>
    public void AddTo(Span<float> output, int rate)
    {
        float wanted = IsPaused || IsStopped ? 0 : Volume;
        if (IsPaused && _currentVolume == 0)
            return;
        float change = (wanted - _currentVolume) / (output.Length / 2);
        // Samples at 22050 played at a rate of 44100 advance by .5 per frame.
        double step = samples.Rate / (double)rate;
        for (int i = 0; i < output.Length && _position < _length; i += 2)
        {
            _currentVolume += change;
            output[i] += SampleAt(0) * _currentVolume;
            output[i + 1] += SampleAt(samples.Channels - 1) * _currentVolume;
            _position += step;
            if (loop && _position >= _length)
                _position -= _length;
        }
        // Sets the exact value, because the sum of small changes may miss 0, which the tests for
        // silence need.
        _currentVolume = wanted;
    }

    private float SampleAt(int channel)
    {
        int at = (int)_position,
            next = at + 1 < _length ? at + 1
            : loop ? 0
            : at;
        float a = Read(at, channel),
            b = Read(next, channel);
        // At position 1.25 with samples 100 and 200 this gives 125 / 32768.
        return (a + (b - a) * (float)(_position - at)) / 32768;
    }

    private short Read(int sample, int channel)
    {
        int block = sample / SoundSamples.BlockLength,
            half = _blocks.Length / 2;
        var unpacked = _blocks.AsSpan(block % 2 * half, half);
        // Neighbouring blocks use different halves, so crossing a border does not decode them
        // repeatedly.
        if (_blockNumbers[block % 2] != block)
            samples.ReadBlock(_blockNumbers[block % 2] = block, unpacked);
        return unpacked[sample % SoundSamples.BlockLength * samples.Channels + channel];
    }
}
