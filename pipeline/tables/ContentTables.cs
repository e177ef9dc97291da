using Google.Protobuf;
using XlsxConvert.Auto.Indexers;

namespace ContentBuild.Tables;

/// <summary>All tables of the game: one for each schema, filled from the CSV file of the same name.</summary>
public sealed class ContentTables
{
    internal const string Folder = "tables";

    private readonly Dictionary<string, ContentTable> _tables = [];

    public ContentTables(string contentFolder, Diagnostics diagnostics)
    {
        foreach (var row in typeof(XlsxRecordIndexes).Assembly.GetExportedTypes().Where(type => type.Name.EndsWith("_Record")))
        {
            var schema = ((IMessage)Activator.CreateInstance(row)!).Descriptor.File.MessageTypes[1];
            _tables.Add(schema.Name, new ContentTable(schema, contentFolder, diagnostics));
        }

        foreach (var file in ContentFolder.FilesIn(Path.Combine(contentFolder, Folder)))
        {
            if (Find(Path.GetFileNameWithoutExtension(file.Name)) == null)
                diagnostics.Error($"{Folder}/{file.Name}", 1, 1, "no table has this name");
        }
    }

    internal IEnumerable<ContentTable> All => _tables.Values;

    internal ContentTable? Find(string name) => _tables.GetValueOrDefault(name);

    /// <summary>The rows of a table in the order of its file.</summary>
    public IReadOnlyList<TRow> Rows<TRow>()
        where TRow : IMessage => (IReadOnlyList<TRow>)TableOf(typeof(TRow).Name).Rows;

    internal ContentTable TableOf(string rowType) => _tables[rowType.Replace("_Record", "")];
}
