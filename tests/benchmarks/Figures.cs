namespace Tests.Benchmarks;

/// <summary>The benchmark's output.</summary>
internal static class Figures
{
    private static TextWriter _output = Console.Out;

    /// <summary>From now on the console shows only figures, not the game's log.</summary>
    public static void MuteLog()
    {
        _output = Console.Out;
        Console.SetOut(TextWriter.Null);
    }

    public static void Line(string what, FormattableString figure) => _output.WriteLine($"{what, -44} {FormattableString.Invariant(figure)}");
}
