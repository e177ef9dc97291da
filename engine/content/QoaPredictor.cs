namespace GameEngine;

/// <summary>
/// Predicts each sample of a QOA sound from the previous four and adapts its weights. Only the residuals are stored, in 3 bits each, so
/// encoder and decoder must perform exactly the same steps.
/// </summary>
public struct QoaPredictor
{
    /// <summary>The residual of each of the eight codes, for each of the 16 scales.</summary>
    public static readonly int[][] Residuals = [.. Enumerable.Range(0, 16).Select(scale => ResidualsAt(Scale(scale)))];

    private int _past1,
        _past2,
        _past3,
        _past4;
    private int _weight1,
        _weight2,
        _weight3,
        _weight4;

    public static QoaPredictor Start => new() { _weight3 = -(1 << 13), _weight4 = 1 << 14 };

    public static int Scale(int number) => (int)Math.Round(Math.Pow(number + 1, 2.75));

    private static int[] ResidualsAt(int scale) =>
        [
            .. new[] { .75, -.75, 2.5, -2.5, 4.5, -4.5, 7, -7 }.Select(share =>
                (int)Math.Round(share * scale, MidpointRounding.AwayFromZero)
            ),
        ];

    public readonly int Predict() => (_past1 * _weight1 + _past2 * _weight2 + _past3 * _weight3 + _past4 * _weight4) >> 13;

    /// <summary>Adds the residual to the prediction, updates the weights and returns the sample.</summary>
    public short Next(int prediction, int residual)
    {
        short sample = (short)Math.Clamp(prediction + residual, short.MinValue, short.MaxValue);
        int step = residual >> 4;
        _weight1 += _past1 < 0 ? -step : step;
        _weight2 += _past2 < 0 ? -step : step;
        _weight3 += _past3 < 0 ? -step : step;
        _weight4 += _past4 < 0 ? -step : step;
        (_past1, _past2, _past3, _past4) = (_past2, _past3, _past4, sample);
        return sample;
    }

    /// <summary>Grows when the weights are large enough to overflow the prediction. The encoder minimises it.</summary>
    public readonly long WeightPenalty
    {
        get
        {
            long weight = (long)_weight1 * _weight1 + (long)_weight2 * _weight2 + (long)_weight3 * _weight3 + (long)_weight4 * _weight4;
            long over = Math.Max(0, (weight >> 18) - 0x8ff);
            return over * over;
        }
    }

    /// <summary>The state as it is stored in a frame header: past samples and weights, 16 bits each.</summary>
    public (ulong Past, ulong Weights) State
    {
        readonly get => (Join(_past1, _past2, _past3, _past4), Join(_weight1, _weight2, _weight3, _weight4));
        set
        {
            (_past1, _past2, _past3, _past4) = Split(value.Past);
            (_weight1, _weight2, _weight3, _weight4) = Split(value.Weights);
        }
    }

    private static ulong Join(int a, int b, int c, int d) =>
        (ulong)(ushort)a << 48 | (ulong)(ushort)b << 32 | (ulong)(ushort)c << 16 | (ushort)d;

    private static (int, int, int, int) Split(ulong bits) => ((short)(bits >> 48), (short)(bits >> 32), (short)(bits >> 16), (short)bits);
}
