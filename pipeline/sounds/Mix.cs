namespace ContentBuild.Sounds;

/// <summary>The sum of all notes. A tune loops, so what still rings at its end wraps around to its start.</summary>
internal sealed class Mix(double seconds, bool tune)
{
    private readonly int _length = (int)(seconds * Pitch.Rate);
    private readonly double[] _send = new double[(int)(seconds * Pitch.Rate)];
    private readonly double[][] _channels = [.. Enumerable.Range(0, tune ? 2 : 1).Select(_ => new double[(int)(seconds * Pitch.Rate)])];

    public int Channels => _channels.Length;

    public void Add(double[] sound, int start, Settings set)
    {
        var (pan, wet) = (set.Get("pan"), set.Get("wet", .2));
        for (int i = 0; i < sound.Length && (tune || start + i < _length); i++)
        {
            int at = (start + i + _length) % _length;
            for (int n = 0; n < _channels.Length; n++)
                _channels[n][at] += sound[i] * Math.Sqrt(n == 0 ? 1 - pan : 1 + pan);
            _send[at] += sound[i] * wet;
        }
    }

    /// <summary>Adds echo and reverb from a network of eight delays. A tune is processed twice, so that the reverb wraps around.</summary>
    public void AddReverb(double ring, double echoSeconds, double echoLevel)
    {
        int[] sizes = [1031, 1327, 1523, 1871, 2053, 2311, 2539, 2803];
        double[][] delays = sizes.Select(size => new double[size]).ToArray();
        double[] keep = sizes.Select(size => Math.Pow(10, -3.0 * size / Pitch.Rate / ring)).ToArray();
        var (soft, echo) = (new double[8], new double[(int)(echoSeconds * Pitch.Rate)]);
        for (int i = 0; i < (tune ? 2 * _length : _length); i++)
        {
            double repeat = echoLevel * echo[i % echo.Length];
            double input = echo[i % echo.Length] = _send[i % _length] + repeat;
            for (int n = 0; n < 8; n++)
                soft[n] += .5 * (delays[n][i % sizes[n]] - soft[n]);
            double sum = soft.Sum();
            for (int n = 0; n < 8; n++)
            {
                delays[n][i % sizes[n]] = input + keep[n] * (soft[n] - sum / 4);
                if (!tune || i >= _length)
                    _channels[n % _channels.Length][i % _length] += (soft[n] + repeat) / 5;
            }
        }
    }

    /// <summary>Returns the interleaved samples, normalised to the given loudness. An effect fades out over its last fifth.</summary>
    public short[] Finish(double loudness)
    {
        for (int i = _length * 4 / 5; i < _length && !tune; i++)
            _channels[0][i] *= 5 * (1 - (double)i / _length);
        double gain = 1.0;
        for (int round = 0; round < 4; round++)
            gain *= Math.Pow(10, (loudness - Loudness(gain)) / 20);
        short[] samples = new short[_length * Channels];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)(32767 * Limit(gain * _channels[i % Channels][i / Channels]));
        return samples;
    }

    /// <summary>Loudness after ITU-R BS.1770: weighted energy of blocks of 400 ms, without those far below the average.</summary>
    private double Loudness(double gain)
    {
        double[] energy = new double[10 * _length / Pitch.Rate + 1];
        foreach (double[] side in _channels)
        {
            var (shelf, high) = (new Filter("ear", 1887, .71).Tune(1), new Filter("high", 38, .5).Tune(1));
            for (int i = 0; i < _length; i++)
                energy[10L * i / Pitch.Rate] += Math.Pow(high.Next(shelf.Next(Limit(gain * side[i]))), 2);
        }
        double[] blocks =
            energy.Length < 5
                ? [energy.Sum() / _length]
                : Enumerable.Range(0, energy.Length - 4).Select(i => energy[i..(i + 4)].Sum() / (.4 * Pitch.Rate)).ToArray();
        return 10 * Math.Log10(blocks.Where(block => block > blocks.Average() / 10).Average()) - .691;
    }

    /// <summary>A soft limiter from .6 up to .87 (-1.2 dB), which leaves headroom for the encoder's error.</summary>
    private static double Limit(double value) =>
        Math.Abs(value) < .6 ? value : Math.Sign(value) * (.6 + .27 * Math.Tanh((Math.Abs(value) - .6) / .27));
}
