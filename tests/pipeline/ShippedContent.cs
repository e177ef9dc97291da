using System.Runtime.CompilerServices;
using ContentBuild;
using ContentBuild.Tables;

namespace Tests.Pipeline;

/// <summary>The content of the game as it lies in the repository.</summary>
internal static class ShippedContent
{
    public static string Folder { get; } = Path.GetFullPath(Path.Combine(HereFolder(), "../../content"));

    /// <summary>Compiles the tables into a folder and expects no errors.</summary>
    public static ContentTables CompileTo(string folder)
    {
        var diagnostics = new Diagnostics();
        var tables = TableCompiler.Compile(Folder, folder, diagnostics);
        Assert.Empty(diagnostics.Lines);
        return tables;
    }

    private static string HereFolder([CallerFilePath] string path = "") => Path.GetDirectoryName(path)!;
}
