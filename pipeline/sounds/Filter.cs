/*
 * Filters one sample at a time: Tune works out the coefficients and must run before Next, which
 * carries two state values from sample to sample. Tuning again leaves that state alone, so the
 * cutoff can move while a sound plays.
 */
namespace ContentBuild.Sounds;

/// <summary>A state-variable filter: low-pass, high-pass, band-pass, or ("ear") the shelf used for measuring loudness.</summary>
internal sealed class Filter(string kind, double hz, double sharpness)
{
    private readonly double _damping = 1 / sharpness;
    private double _a,
        _b,
        _c,
        _first,
        _second;

    public Filter Tune(double ratio)
    {
        // The cap at .45 of the sample rate keeps the tangent away from .5, where it grows without
        // bound.
        double g = Math.Tan(Math.PI * Math.Min(.45, hz * ratio / Pitch.Rate));
        _a = 1 / (1 + g * (g + _damping));
        (_b, _c) = (g * _a, g * g * _a);
        return this;
    }

    public double Next(double input)
    {
        double rest = input - _second;
        var (band, low) = (_a * _first + _b * rest, _second + _b * _first + _c * rest);
        (_first, _second) = (2 * band - _first, 2 * low - _second);
        // The last case passes low tones at 1.585 - .585 = 1 and high ones at 1.585, about 4 dB
        // more.
        return kind switch
        {
            "low" => low,
            "band" => _damping * band,
            "high" => input - _damping * band - low,
            _ => 1.585 * input - .326 * _damping * band - .585 * low,
        };
    }
}
