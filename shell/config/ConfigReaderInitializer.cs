/*
 * Fills a ConfigReader by reflection over the exported types of the assembly that holds
 * XlsxRecordIndexes. Create supplies the source and the folder, LoadAllConfigs then reads both
 * files of each type whose name ends in _Record, and GetReader gives out the one reader, which is
 * empty until then.
 */
using System.Collections;
using Google.Protobuf;
using Ostrel.Core.Base;
using Ostrel.Core.Loggers;
using XlsxConvert.Auto.Indexers;

namespace Game.Config;

/// <summary>Loads the tables from a folder that has two files for each: its rows and its indexes.</summary>
public class ConfigReaderInitializer : BaseObject<IDataReader, string>, IConfigReaderInitializer
{
    private const string RowSuffix = "_Record";
    private static readonly LogTag _logTag = new("ConfigReader");

    private readonly ConfigReader _configReader = new();
    private IDataReader? _dataReader;
    private string _configPath = "";

    public IConfigReader GetReader() => _configReader;

    /// <summary>Loads every table that has a schema. A missing or broken file throws, because the game cannot start without it.</summary>
    public void LoadAllConfigs()
    {
        foreach (var type in typeof(XlsxRecordIndexes).Assembly.GetExportedTypes())
            if (type.Name.EndsWith(RowSuffix, StringComparison.Ordinal))
                Load(type);
    }

    protected override void OnCreate(IDataReader dataReader, string configPath)
    {
        _dataReader = dataReader;
        _configPath = configPath;
        _configReader.Create();
    }

    /// <summary>
    /// The ConfigReader is left as it is, so a reader that was handed out keeps its tables.
    /// </summary>
    protected override void OnDestroy() => _dataReader = null;

    private void Load(Type rowType)
    {
        // Cuts the suffix from the full name: Scene_Record belongs to the table type Scene, whose
        // name also gives the two files, Scene.dat.pb.bytes and Scene.idx.pb.bytes.
        var tableType = rowType.Assembly.GetType(rowType.FullName![..^RowSuffix.Length], throwOnError: true)!;
        var table = (IMessage)Activator.CreateInstance(tableType)!;
        LoadAndParse($"{_configPath}/{tableType.Name}.dat.pb.bytes", table);
        var indexes = new XlsxRecordIndexes();
        LoadAndParse($"{_configPath}/{tableType.Name}.idx.pb.bytes", indexes);
        // The table type is known only at run time, so its rows are fetched by the property name
        // Data.
        _configReader.Load(rowType, (IList)tableType.GetProperty("Data")!.GetValue(table)!, indexes);
    }

    private void LoadAndParse(string path, IMessage message)
    {
        var bytes = _dataReader!.ReadBytes(path);
        try
        {
            message.MergeFrom(bytes.Span);
        }
        catch (InvalidProtocolBufferException)
        {
            // The parser's exception does not name the file, so the path is logged before it goes
            // on.
            Logger.Error(_logTag, "Parse config failed: {0}, type: {1}", path, message.GetType().FullName);
            throw;
        }
    }
}
