/*
 * Builds a content folder in a temporary directory, so that a test can run the game on a few rows
 * and silent sounds. Table and Sound collect the input and can be chained; Write then packs
 * everything into one index file and returns the folder, which Dispose deletes. Each table is
 * stored as two files, its rows and the look-up indexes made from them, with the index keys read
 * from the real content's keys.csv.
 */
using System.Buffers.Binary;
using GameEngine;
using Google.Protobuf;
using Hotfix.Game.Sdk;
using XlsxConvert.Auto.Indexers;

namespace Tests.Game.Core;

/// <summary>Content that a test writes itself: rows of tables, and sounds that only have a length.</summary>
public sealed class TestContent : IDisposable
{
    private const int SoundRate = 1000;

    private static readonly string _source = Path.Combine(BuiltContent.Folder, "../../content");

    /// <summary>The real game's index keys, so that a look-up by any other key fails here too.</summary>
    private static readonly ILookup<string, string> _keys = File.ReadLines(Path.Combine(_source, "keys.csv"))
        .Skip(1)
        .Select(line => line.Split(','))
        .ToLookup(cells => cells[0], cells => cells[1]);

    private readonly string _folder = Directory.CreateTempSubdirectory("content").FullName;
    private readonly Dictionary<string, IMessage[]> _tables = [];
    private readonly List<string> _sounds = [];
    private readonly Dictionary<string, int> _variants = [];

    public TestContent Table<T>(params IEnumerable<T> rows)
        where T : IMessage<T>
    {
        // Rows replace those of an earlier call for the same type. LevelConf_Level_Record is
        // stored under LevelConf_Level.
        _tables[TableOf(typeof(T))] = [.. rows.Cast<IMessage>()];
        return this;
    }

    public TestContent Sound(string path, double seconds, int variants = 1)
    {
        Directory.CreateDirectory(Path.Combine(_folder, ContentFormat.SoundFolder));
        // The file is numbered before its path is added, so the first is 0.qoa, and Write finds
        // the same number with IndexOf. The path must therefore be new.
        File.WriteAllBytes(
            Path.Combine(_folder, ContentFormat.SoundFolder, _sounds.Count + ".qoa"),
            SilentSound((int)(seconds * SoundRate))
        );
        _sounds.Add(path);
        _variants[path] = variants;
        return this;
    }

    /// <summary>Writes the content and returns its folder.</summary>
    public string Write()
    {
        var texts = new Dictionary<string, int>();
        var files = new List<(string Path, byte[] Bytes)>
        {
            (SdkManager.ConfigPath, File.ReadAllBytes(Path.Combine(_source, SdkManager.ConfigPath))),
        };
        // Goes through the record types, not through _tables, so a table without rows still gets
        // its two files.
        foreach (
            var row in typeof(XlsxRecordIndexes)
                .Assembly.GetExportedTypes()
                .Where(type => type.Name.EndsWith("_Record", StringComparison.Ordinal))
        )
            AddTable(files, TableOf(row));

        // Building the index is what fills texts, yet the texts come first in the file, so the
        // index is held in memory until they are written.
        using var index = new PackWriter(texts);
        index.WriteCount(0); // pages
        index.WriteCount(0); // sprites
        index.WriteArray(
            _sounds,
            path =>
            {
                index.WriteText(path);
                index.WriteText(_sounds.IndexOf(path) + ".qoa");
                index.WriteCount(_variants[path]);
            }
        );
        int start = 0;
        index.WriteArray(
            files,
            file =>
            {
                index.WriteText(file.Path);
                index.Write((byte)FileKind.Bytes);
                index.WriteCount(start);
                index.WriteCount(file.Bytes.Length);
                // Offsets count from the first data byte: files of 10 and 4 bytes start at 0 and
                // 10. The data must be written in the order of this list.
                start += file.Bytes.Length;
            }
        );

        using var pack = new BinaryWriter(File.Create(Path.Combine(_folder, ContentFormat.IndexFile)));
        pack.Write(ContentFormat.Magic);
        pack.Write(ContentFormat.Version);
        pack.Write7BitEncodedInt(texts.Count);
        // The index refers to texts by number, so each must be written at the position that equals
        // its number.
        foreach (string text in texts.OrderBy(text => text.Value).Select(text => text.Key))
            pack.Write(text);
        pack.Write(index.ToArray());
        foreach (var file in files)
            pack.Write(file.Bytes);
        return _folder;
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private static string TableOf(Type rowType) => rowType.Name[..^"_Record".Length];

    private void AddTable(List<(string, byte[])> files, string table)
    {
        var rows = _tables.GetValueOrDefault(table, []);
        string name = $"Assets/Bundles/Data/Configs/{table}";
        using var data = new MemoryStream();
        // Tag 1 before each row gives the bytes of a message with a repeated field 1, without
        // needing the table's own message type. Disposing the output flushes it, which has to
        // happen before ToArray.
        using (var output = new CodedOutputStream(data, leaveOpen: true))
            foreach (var row in rows)
            {
                output.WriteTag(1, WireFormat.WireType.LengthDelimited);
                output.WriteMessage(row);
            }
        files.Add((name + ".dat.pb.bytes", data.ToArray()));
        files.Add((name + ".idx.pb.bytes", MakeIndexes(_keys[table], rows).ToByteArray()));
    }

    private static XlsxRecordIndexes MakeIndexes(IEnumerable<string> keys, IMessage[] rows)
    {
        var indexes = new XlsxRecordIndexes();
        foreach (string key in keys)
        {
            // Added even when there are no rows, so the key exists and its look-ups find nothing.
            var group = indexes.Values[key] = new();
            for (int i = 0; i < rows.Length; i++)
            {
                // A key may join several columns: values 4 and 1 become "4-1". Rows that share a
                // value are collected in one group.
                string value = string.Join(
                    '-',
                    key.Split('-').Select(column => rows[i].Descriptor.FindFieldByName(column).Accessor.GetValue(rows[i]))
                );
                if (!group.Values.TryGetValue(value, out var ids))
                    group.Values[value] = ids = new();
                // Stores the row's position in the data file, counted from 0, not its Id, so both
                // files must use the same order of rows.
                ids.Values.Add(i);
            }
        }
        return indexes;
    }

    private static byte[] SilentSound(int length)
    {
        const int head = 8,
            frameHead = 8,
            state = 16;
        // Frames and slices are rounded up, so a partly filled last one still gets its space.
        int frames = (length + QoaSound.FrameLength - 1) / QoaSound.FrameLength;
        int slices = (length + QoaSound.SliceLength - 1) / QoaSound.SliceLength;
        byte[] bytes = new byte[head + frames * (frameHead + state) + slices * 8];
        BinaryPrimitives.WriteInt32BigEndian(bytes, QoaSound.Magic);
        BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(4), length);
        // The top byte holds the channel count, 1, and the lower 24 bits the sample rate.
        BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(head), 1 << 24 | SoundRate);
        return bytes;
    }
}
