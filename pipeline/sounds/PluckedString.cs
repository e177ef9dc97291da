namespace ContentBuild.Sounds;

/// <summary>Karplus-Strong synthesis: an impulse circulates in a delay line and is smoothed on each pass.</summary>
internal sealed class PluckedString
{
    private readonly double[] _loop;
    private readonly double _middle,
        _tune;
    private double _last,
        _before,
        _after;
    private int _at;

    /// <param name="spot">Where the string is plucked, as a fraction of its length.</param>
    public PluckedString(double hz, double spot, Random random)
    {
        double period = Pitch.Rate / hz - .5;
        _loop = new double[(int)(period - .5)];
        for (int i = 0; i < _loop.Length; i++)
            _loop[i] = (i < spot * _loop.Length ? 1 : 0) + .1 * random.NextDouble();
        _middle = _last = _before = _after = _loop.Average();
        _tune = (1 - period + _loop.Length) / (1 + period - _loop.Length);
    }

    public double Next()
    {
        double value = _loop[_at];
        double soft = (value + _last) / 2;
        _after = _before + _tune * (soft - _after);
        (_last, _before, _loop[_at]) = (value, soft, _after);
        _at = (_at + 1) % _loop.Length;
        return value - _middle;
    }
}
