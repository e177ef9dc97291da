using System.Collections.Concurrent;

namespace ContentBuild;

/// <summary>Collects what is wrong with the content, from any thread, so that a build shows all of it at once.</summary>
public sealed class Diagnostics
{
    private readonly ConcurrentQueue<(string File, int Line, int Column, string Text)> _errors = new();

    public bool HasErrors => !_errors.IsEmpty;

    /// <summary>One line for each error, in the form in which builds and editors find the place.</summary>
    public IEnumerable<string> Lines => _errors.Order().Select(e => $"{e.File}({e.Line},{e.Column}): error CONTENT: {e.Text}");

    public void Error(string file, int line, int column, string text) => _errors.Enqueue((file, line, column, text));
}
