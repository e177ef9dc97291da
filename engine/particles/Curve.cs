namespace GameEngine;

/// <summary>A piecewise linear curve over a lifetime, with its values evenly spaced.</summary>
internal readonly struct Curve(float[] numbers)
{
    public float At(float part)
    {
        float at = part * (numbers.Length - 1);
        int from = Math.Clamp((int)at, 0, numbers.Length - 1),
            to = Math.Min(from + 1, numbers.Length - 1);
        return float.Lerp(numbers[from], numbers[to], at - from);
    }

    /// <summary>The integral from 0 to this fraction; for a speed curve, the distance travelled.</summary>
    public float Integral(float part)
    {
        if (numbers.Length == 1)
            return numbers[0] * part;
        float width = 1f / (numbers.Length - 1),
            sum = 0;
        int whole = Math.Min((int)(part / width), numbers.Length - 1);
        for (int i = 0; i < whole; i++)
            sum += (numbers[i] + numbers[i + 1]) / 2 * width;
        return sum + (numbers[whole] + At(part)) / 2 * (part - whole * width);
    }

    public static Color At(Color[] colors, float part)
    {
        float at = part * (colors.Length - 1);
        int from = Math.Clamp((int)at, 0, colors.Length - 1);
        return Color.Lerp(colors[from], colors[Math.Min(from + 1, colors.Length - 1)], at - from);
    }
}
