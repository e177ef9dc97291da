using ContentBuild.Checks;
using ContentBuild.Tables;
using XlsxConvert.Auto.LanguageConf;

namespace ContentBuild;

/// <summary>Compiles the tables and checks them against each other and the rest of the content.</summary>
internal sealed class TableBuild(ContentFolder content, string outputFolder, Diagnostics diagnostics)
{
    private HashSet<string>? _texts;

    /// <summary>The compiled tables by asset path.</summary>
    public SortedDictionary<string, byte[]> Files { get; } = new(StringComparer.Ordinal);

    /// <summary>Does nothing for a content folder without tables, such as those of the tests.</summary>
    public void Run()
    {
        if (!Directory.Exists(Path.Combine(content.Folder, "tables")))
            return;
        var mistakes = new Diagnostics();
        var tables = TableCompiler.Compile(content.Folder, outputFolder, mistakes);
        // One row that cannot be read breaks rules in many other tables, so its error comes alone.
        if (!mistakes.HasErrors)
            ContentChecks.Run(tables, content.Folder, mistakes);
        diagnostics.Add(mistakes);
        if (mistakes.HasErrors)
            return;
        _texts = [.. tables.Rows<LanguageConf_Language_Record>().Select(text => text.Id)];
        foreach (string file in Directory.EnumerateFiles(outputFolder, "*", SearchOption.AllDirectories))
            Files.Add(Path.GetRelativePath(outputFolder, file).Replace('\\', '/'), File.ReadAllBytes(file));
    }

    public bool HasText(string id) => _texts == null || _texts.Contains(id);
}
