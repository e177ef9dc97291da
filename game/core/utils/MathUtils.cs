namespace Hotfix.Common.Utils;

/// <summary>Arithmetic for currencies, clamped between 0 and int.MaxValue.</summary>
public static class MathUtils
{
    public static int Plus(int a, int b) => ClampToNonNegativeInteger((long)a + b);

    public static int Minus(int a, int b) => ClampToNonNegativeInteger((long)a - b);

    /// <summary>If min is greater than max, the result is min.</summary>
    public static int ClampToNonNegativeInteger(long value, int min = 0, int max = int.MaxValue) =>
        (int)Math.Max(Math.Min(value, max), min);
}
