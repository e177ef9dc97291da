namespace Tests.Benchmarks;

/// <summary>The benchmark's output: each figure beside the one that the last run found, which is kept in a file.</summary>
internal sealed class Figures : IDisposable
{
    private const char Separator = '\t';

    private readonly string _file = Path.Combine(Speed.Folder, "speed.txt");
    private readonly TextWriter _console = Console.Out;
    private readonly Dictionary<string, string> _last;

    /// <summary>Mutes the console for everything else, such as the game's log.</summary>
    public Figures()
    {
        string[] lines = File.Exists(_file) ? File.ReadAllLines(_file) : [];
        _last = lines.Select(line => line.Split(Separator)).ToDictionary(line => line[0], line => line[^1]);
        Console.SetOut(TextWriter.Null);
    }

    public void Add(string what, FormattableString figure)
    {
        string now = FormattableString.Invariant(figure);
        _console.WriteLine(_last.TryGetValue(what, out string? before) ? $"{what, -54}{now, -48} before: {before}" : $"{what, -54}{now}");
        _last[what] = now;
    }

    /// <summary>A line that is not compared with the last run.</summary>
    public void Remark(FormattableString text) => _console.WriteLine("    " + FormattableString.Invariant(text));

    public void Dispose()
    {
        Console.SetOut(_console);
        File.WriteAllLines(_file, _last.Select(figure => figure.Key + Separator + figure.Value));
    }
}
