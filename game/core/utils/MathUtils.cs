namespace Hotfix.Common.Utils;

/// <summary>For what a player owns: never below 0, and never too much to count.</summary>
public static class MathUtils
{
    public static int Plus(int a, int b) => Clamp((long)a + b);

    public static int Minus(int a, int b) => Clamp((long)a - b);

    private static int Clamp(long value) => (int)Math.Clamp(value, 0, int.MaxValue);
}
