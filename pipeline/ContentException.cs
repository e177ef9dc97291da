namespace ContentBuild;

/// <summary>An error at a line of a content file.</summary>
internal sealed class ContentException(string file, int line, string message, int column = 1) : Exception(message)
{
    public string File => file;
    public int Line => line;
    public int Column => column;

    public void Report(Diagnostics diagnostics) => diagnostics.Error(File, Line, Column, Message);
}
