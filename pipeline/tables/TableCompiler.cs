using Google.Protobuf;
using XlsxConvert.Auto.LanguageConf;

namespace ContentBuild.Tables;

/// <summary>Compiles each table's CSV file into the two files that the game loads: its rows and its key indexes.</summary>
public static class TableCompiler
{
    public static ContentTables Compile(string contentFolder, string outputFolder, Diagnostics diagnostics)
    {
        var tables = new ContentTables(contentFolder, diagnostics);
        foreach (var text in tables.Rows<LanguageConf_Language_Record>())
            FillFromEnglish(text);

        string folder = Directory.CreateDirectory(Path.Combine(outputFolder, "Assets/Bundles/Data/Configs")).FullName;
        var keys = TableKey.ReadAll(contentFolder, tables, diagnostics);
        foreach (var table in tables.All)
        {
            Write(table.Message, Path.Combine(folder, table.Name + ".dat.pb.bytes"));
            Write(TableIndexer.Index(table, keys[table.Name], diagnostics), Path.Combine(folder, table.Name + ".idx.pb.bytes"));
        }
        return tables;
    }

    /// <summary>Fills untranslated cells with the English text, because the game has no fallback of its own.</summary>
    private static void FillFromEnglish(LanguageConf_Language_Record text)
    {
        foreach (var language in LanguageConf_Language_Record.Descriptor.Fields.InFieldNumberOrder())
        {
            if (language.Accessor.GetValue(text) is "")
                language.Accessor.SetValue(text, text.English);
        }
    }

    private static void Write(IMessage message, string path)
    {
        using var file = File.Create(path);
        message.WriteTo(file);
    }
}
