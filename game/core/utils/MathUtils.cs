namespace Hotfix.Common.Utils;

/// <summary>For what a player owns: never below 0, and never too much to count.</summary>
public static class MathUtils
{
    public static int Plus(int a, int b) => ClampToNonNegativeInteger((long)a + b);

    public static int Minus(int a, int b) => ClampToNonNegativeInteger((long)a - b);

    /// <summary>Where the bounds contradict each other, the lower one wins.</summary>
    public static int ClampToNonNegativeInteger(long value, int min = 0, int max = int.MaxValue) =>
        (int)Math.Max(Math.Min(value, max), min);
}
