using System.Collections;
using ContentBuild;
using ContentBuild.Tables;
using Google.Protobuf;
using XlsxConvert.Auto.GoodsConf;
using XlsxConvert.Auto.Indexers;
using XlsxConvert.Auto.LanguageConf;
using XlsxConvert.Auto.Unlimited;

namespace Tests.Pipeline.Tables;

public sealed class TableCompilerTests : IDisposable
{
    private const int TableCount = 77;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();

    public void Dispose() => _folder.Delete(recursive: true);

    /// <summary>Every row of every table comes back from its file, and is found by each of its keys.</summary>
    [Fact]
    public void Shipped_tables_read_back()
    {
        var tables = ShippedContent.CompileTo(_folder.FullName);
        Assert.Equal(2 * TableCount, Directory.GetFiles(Configs).Length);
        Assert.Equal(tables.Rows<GoodsConf_Goods_Record>(), Load<GoodsConf_Goods>().Data);

        foreach (string line in File.ReadLines(Path.Combine(ShippedContent.Folder, "keys.csv")).Skip(1))
        {
            var (name, key) = (line.Split(',')[0], line.Split(',')[1]);
            var type = typeof(XlsxRecordIndexes).Assembly.GetExportedTypes().First(type => type.Name == name);
            var schema = ((IMessage)Activator.CreateInstance(type)!).Descriptor;
            var table = schema.Parser.ParseFrom(File.ReadAllBytes(PathOf(name, "dat")));
            var rows = (IList)schema.Fields[1].Accessor.GetValue(table);
            Assert.NotEmpty(rows);
            var index = LoadIndex(name).Values[key];
            for (int i = 0; i < rows.Count; i++)
            {
                string value = string.Join('-', key.Split('-').Select(column => Cell((IMessage)rows[i]!, column)));
                Assert.Contains(i, index.Values[value].Values);
            }
        }
    }

    [Fact]
    public void Reads_columns_by_name_in_any_order()
    {
        const string Texts = "English,Id,German\r\n\"Tea, \"\"hot\"\"\",ID_1,Tee\r\n\"two\nlines\",ID_2,\r\n,,\r\n\r\n";
        var diagnostics = Compile("LanguageConf_Language", Texts, "Id");

        Assert.Empty(diagnostics.Lines);
        var texts = Load<LanguageConf_Language>().Data;
        Assert.Equal(("ID_1", "Tea, \"hot\"", "Tee"), (texts[0].Id, texts[0].English, texts[0].German));
        Assert.Equal(("two\nlines", "two\nlines", "two\nlines"), (texts[1].English, texts[1].German, texts[1].Russian));
    }

    [Fact]
    public void Indexes_keep_the_order_of_rows()
    {
        var diagnostics = Compile("GoodsConf_Goods", "Size,Id,Name\n2,-3,a\n1,,b\n2,-3,c\n", "Size-Id", "many");

        Assert.Empty(diagnostics.Lines);
        var group = LoadIndex("GoodsConf_Goods").Values["Size-Id"];
        Assert.Equal([0, 2], group.Values["2--3"].Values);
        Assert.Equal([1], group.Values["1-0"].Values);
    }

    /// <summary>An empty table needs its indexes, too, because the game logs a missing index as an error.</summary>
    [Fact]
    public void Tables_without_rows_have_their_keys()
    {
        Compile("Unlimited_Unlimited", "Id,Time\n", "Id");

        Assert.Empty(Load<Unlimited_Unlimited>().Data);
        Assert.Empty(LoadIndex("Unlimited_Unlimited").Values["Id"].Values);
        Assert.Equal(2 * TableCount, Directory.GetFiles(Configs).Length);
    }

    [Theory]
    [InlineData("Unlimited_Unlimited", "Id,Tme\n1,2\n", "Id", "(1,4)", "has no column 'Tme'")]
    [InlineData("Unlimited_Unlimited", "Id,Time,Id\n1,2,3\n", "Id", "(1,9)", "the column 'Id' stands here twice")]
    [InlineData("Unlimited_Unlimited", "Id,Time\n1,2\n30,x\n", "Id", "(3,4)", "Time is 'x'")]
    [InlineData("Unlimited_Unlimited", "Id,Time\n1,1.5\n", "Id", "(2,3)", "Time is '1.5'")]
    [InlineData("Unlimited_Unlimited", "Id,Time\n1,3000000000\n", "Id", "(2,3)", "Time is '3000000000'")]
    [InlineData("Unlimited_Unlimited", "Id,Time\n1\n", "Id", "(2,1)", "the row has 1 cells for 2 columns")]
    [InlineData("Unlimited_Unlimited", "Time,Id\n5,1\n6,1\n", "Id", "(3,3)", "Id 1 stands in an earlier row already")]
    [InlineData("Unlimited_Unlimited", "Id,Time\n1,1\n1,2\n1,2\n", "Id-Time", "(4,1)", "Id-Time 1-2 stands in an earlier row already")]
    [InlineData("LanguageConf_Language", "English,Id\n\"a\nb\",ID_1\n\"a\nb\",ID_1\n", "Id", "(5,4)", "Id ID_1 stands in an earlier row")]
    [InlineData("LanguageConf_Language", "Id,German\nID_1,T\uFFFDr\n", "Id", "(2,6)", "the file is not saved as UTF-8")]
    [InlineData(
        "LanguageConf_Language",
        "Id,German\nID_1,\"Tür\nID_2,Tor\n",
        "Id",
        "(2,1)",
        "a quote (\") in this line lacks its second one"
    )]
    [InlineData("Unlimited_Unlimited", "Id,Time\n1,2\n,\n,3\n", "Id", "(4,1)", "the row has no Id")]
    [InlineData("Unlimited", "Id,Time\n", "Id", "(1,1)", "no table has this name")]
    [InlineData("Unlimited_Unlimited", "Id,Time\n", "Name", "(2,21)", "Unlimited_Unlimited has no columns 'Name'")]
    public void Errors_name_file_line_and_column(string table, string csv, string key, string place, string text)
    {
        var lines = Compile(table, csv, key).Lines;

        Assert.Contains(lines, line => line.Contains($".csv{place}: error ") && line.Contains(text));
    }

    private string Configs => Path.Combine(_folder.FullName, "Assets/Bundles/Data/Configs");

    private string PathOf(string table, string kind) => Path.Combine(Configs, $"{table}.{kind}.pb.bytes");

    private Diagnostics Compile(string table, string csv, string key, string finds = "one")
    {
        var content = _folder.CreateSubdirectory("content");
        File.WriteAllText(Path.Combine(content.FullName, "keys.csv"), $"table,key,finds\n{table},{key},{finds}\n");
        File.WriteAllText(Path.Combine(content.CreateSubdirectory("tables").FullName, table + ".csv"), csv);
        var diagnostics = new Diagnostics();
        TableCompiler.Compile(content.FullName, _folder.FullName, diagnostics);
        return diagnostics;
    }

    private TTable Load<TTable>()
        where TTable : IMessage<TTable>, new() =>
        new MessageParser<TTable>(() => new TTable()).ParseFrom(File.ReadAllBytes(PathOf(typeof(TTable).Name, "dat")));

    private XlsxRecordIndexes LoadIndex(string table) => XlsxRecordIndexes.Parser.ParseFrom(File.ReadAllBytes(PathOf(table, "idx")));

    private static string Cell(IMessage row, string column) =>
        FormattableString.Invariant($"{row.Descriptor.FindFieldByName(column).Accessor.GetValue(row)}");
}
