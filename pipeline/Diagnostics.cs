using System.Collections.Concurrent;

namespace ContentBuild;

/// <summary>Collects content errors from any thread, so that a build reports them all at once.</summary>
public sealed class Diagnostics
{
    private readonly ConcurrentQueue<(string File, int Line, int Column, string Text)> _errors = new();

    public bool HasErrors => !_errors.IsEmpty;

    /// <summary>One line for each error, in the format that MSBuild and editors link to its source.</summary>
    public IEnumerable<string> Lines => _errors.Order().Select(e => $"{e.File}({e.Line},{e.Column}): error CONTENT: {e.Text}");

    public void Error(string file, int line, int column, string text) => _errors.Enqueue((file, line, column, text));

    public void Add(Diagnostics others)
    {
        foreach (var error in others._errors)
            _errors.Enqueue(error);
    }
}
