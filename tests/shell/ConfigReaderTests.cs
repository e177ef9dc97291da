using Game.Config;
using Google.Protobuf;
using Google.Protobuf.Collections;
using Tests.Framework;
using XlsxConvert.Auto.ErrorMsg;
using XlsxConvert.Auto.Indexers;

namespace Tests.Shell;

public class ConfigReaderTests
{
    private readonly ConfigReader _reader = new();
    private readonly List<int> _seen = [];

    public ConfigReaderTests()
    {
        _reader.Create();
        var rows = new RepeatedField<ErrorMsg_Error_Record>();
        foreach (int id in new[] { 10, 20, 10 })
            rows.Add(new ErrorMsg_Error_Record { ErrorId = id, ErrorDescription = $"ID_{rows.Count}" });
        _reader.Load(
            typeof(ErrorMsg_Error_Record),
            rows,
            new()
            {
                Values =
                {
                    ["ErrorId"] = Group(("10", [0, 2]), ("20", [1]), ("40", [])),
                    ["ErrorDescription"] = Group(("ID_1", [1])),
                    ["Scene-Level"] = Group(("3-7", [2])),
                },
            }
        );
    }

    private static XlsxRecordValueGroup Group(params (string Value, int[] Rows)[] values)
    {
        var group = new XlsxRecordValueGroup();
        foreach (var (value, rows) in values)
            group.Values.Add(value, new XlsxRecordIds { Values = { rows } });
        return group;
    }

    private void See(ErrorMsg_Error_Record row) => _seen.Add(int.Parse(row.ErrorDescription[3..]));

    [Fact]
    public void Finds_rows_by_one_or_more_keys()
    {
        Assert.Equal("ID_0", _reader.GetRecord<ErrorMsg_Error_Record>("ErrorId", 10)!.ErrorDescription);
        Assert.Equal(20, _reader.GetRecord<ErrorMsg_Error_Record>("ErrorDescription", "ID_1")!.ErrorId);
        Assert.True(_reader.TryGetRecord<ErrorMsg_Error_Record>("Scene", 3, "Level", 7, out var row));
        Assert.Same(_reader.GetAt<ErrorMsg_Error_Record>(2), row);

        _reader.TraverseRecords<ErrorMsg_Error_Record>("ErrorId", 10, See);
        _reader.TraverseRecords<ErrorMsg_Error_Record>("ErrorId", 30, See);
        _reader.TraverseAllRecord<ErrorMsg_Error_Record>(See);
        Assert.Equal([0, 2, 0, 1, 2], _seen);
    }

    [Fact]
    public void A_missing_row_is_reported_only_by_those_who_need_it()
    {
        using var log = new LogRecorder();
        Assert.False(_reader.TryGetRecord<ErrorMsg_Error_Record>("ErrorId", 30, out _));
        Assert.False(_reader.TryGetRecord<ErrorMsg_Error_Record>("ErrorId", 40, out _));
        Assert.Null(_reader.GetRecord<ErrorMsg_Error_Record>("ErrorId", 40));
        Assert.Null(_reader.GetRecord<ErrorMsg_Error_Record>("Scene", 3, "Level", 8));
        Assert.Equal(
            [
                "Error ConfigLoader: Get config record <ErrorMsg_Error_Record> failed, ErrorId: 40",
                "Error ConfigLoader: Get config record <ErrorMsg_Error_Record> failed, Scene: 3, Level: 8",
            ],
            log.Lines
        );
    }

    [Fact]
    public void Unknown_keys_and_tables_are_errors()
    {
        var missingKey = Assert.Throws<KeyNotFoundException>(() =>
            _reader.TryGetRecord<ErrorMsg_Error_Record>("Level", 7, "Scene", 3, out _)
        );
        Assert.Equal("No key defined in sheet: Level-Scene, sheet name: ErrorMsg_Error_Record", missingKey.Message);
        var notLoaded = Assert.Throws<ConfigNotLoadedException>(() => _reader.Length<XlsxRecordIds>());
        Assert.Equal("Config has not loaded: XlsxConvert.Auto.Indexers.XlsxRecordIds", notLoaded.Message);
    }

    [Fact]
    public void A_look_up_allocates_nothing()
    {
        void LookUp()
        {
            for (int i = 0; i < 100; i++)
                _reader.TryGetRecord<ErrorMsg_Error_Record>("Scene", 3, "Level", i, out _);
        }
        LookUp();
        long before = GC.GetAllocatedBytesForCurrentThread();
        LookUp();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private sealed class Folder : IDataReader
    {
        public readonly Dictionary<string, byte[]> Files = [];

        public ReadOnlyMemory<byte> ReadBytes(string path) => Files.GetValueOrDefault(path, []);
    }

    [Fact]
    public void Loads_every_table_from_its_two_files()
    {
        var folder = new Folder();
        folder.Files["Configs/ErrorMsg_Error.dat.pb.bytes"] = new ErrorMsg_Error
        {
            Data = { new ErrorMsg_Error_Record { ErrorId = 5 } },
        }.ToByteArray();
        folder.Files["Configs/ErrorMsg_Error.idx.pb.bytes"] = new XlsxRecordIndexes
        {
            Values = { ["ErrorId"] = Group(("5", [0])) },
        }.ToByteArray();
        var initializer = new ConfigReaderInitializer();
        initializer.Create(folder, "Configs");
        initializer.LoadAllConfigs();
        Assert.NotNull(initializer.GetReader().GetRecord<ErrorMsg_Error_Record>("ErrorId", 5));
        Assert.Equal(0, initializer.GetReader().Length<XlsxConvert.Auto.PayConf.PayConf_Gift_Record>());

        using var log = new LogRecorder();
        folder.Files["Configs/PayConf_Gift.dat.pb.bytes"] = [0x0A, 0x7F];
        Assert.ThrowsAny<InvalidProtocolBufferException>(initializer.LoadAllConfigs);
        Assert.Equal(
            ["Error ConfigReader: Parse config failed: Configs/PayConf_Gift.dat.pb.bytes, type: XlsxConvert.Auto.PayConf.PayConf_Gift"],
            log.Lines
        );
    }
}
