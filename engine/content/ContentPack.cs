using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using K4os.Compression.LZ4;

namespace GameEngine;

/// <summary>
/// The built content. It finds assets by path ("Assets/Bundles/UI/Some.prefab"), case-sensitively and only among those the build listed, so
/// no path can leave the content folder. Thread-safe.
/// </summary>
public sealed class ContentPack
{
    private readonly record struct PackedFile(FileKind Kind, int Start, int Length);

    private readonly record struct Sound(string File, int Variants);

    private readonly string _folder;
    private readonly byte[] _bytes;
    private readonly string[] _texts;
    private readonly Dictionary<string, SpriteRecord> _sprites;
    private readonly Dictionary<string, Sound> _sounds;
    private readonly Dictionary<string, PackedFile> _files;
    private readonly int _filesStart;
    private Dictionary<string, ReadOnlyMemory<byte>> _replaced = [];

    /// <summary>All atlas pages, with the pages of one group adjacent.</summary>
    public IReadOnlyList<PageRecord> Pages { get; }

    /// <summary>The paths of all assets but pictures and sounds.</summary>
    public IReadOnlyCollection<string> Files => _files.Keys;
    public IReadOnlyCollection<string> Sounds => _sounds.Keys;

    /// <summary>The files that this content needs, relative to its folder. The build keeps other files there too.</summary>
    public IEnumerable<string> FilesOnDisk =>
        [
            ContentFormat.IndexFile,
            .. Pages.Select(page => Path.Combine(ContentFormat.PageFolder, page.File)),
            .. _sounds.Values.Select(sound => Path.Combine(ContentFormat.SoundFolder, sound.File)).Distinct(),
        ];

    /// <exception cref="IOException">There is no built content in the folder.</exception>
    /// <exception cref="InvalidDataException">It was built for another version of the game.</exception>
    public static ContentPack Open(string folder) => new(folder, File.ReadAllBytes(Path.Combine(folder, ContentFormat.IndexFile)));

    /// <summary>Like <see cref="Open"/>, but first verifies the pack's digest and that all its pages and sounds exist.</summary>
    /// <exception cref="InvalidDataException">Something is damaged or missing.</exception>
    public static ContentPack OpenChecked(string folder)
    {
        byte[] bytes = File.ReadAllBytes(Path.Combine(folder, ContentFormat.IndexFile));
        int length = bytes.Length - SHA256.HashSizeInBytes;
        if (length < 0 || !SHA256.HashData(bytes.AsSpan(0, length)).AsSpan().SequenceEqual(bytes.AsSpan(length)))
            throw new InvalidDataException($"{ContentFormat.IndexFile} is damaged.");
        var pack = new ContentPack(folder, bytes);
        foreach (var page in pack.Pages)
            Require(Path.Combine(ContentFormat.PageFolder, page.File), page.StripeEnds[^1]);
        foreach (var sound in pack._sounds.Values)
            Require(Path.Combine(ContentFormat.SoundFolder, sound.File), 1);
        return pack;

        void Require(string file, long size)
        {
            if (new FileInfo(Path.Combine(folder, file)) is not { Exists: true } found || found.Length < size)
                throw new InvalidDataException($"{file} is missing or too short.");
        }
    }

    /// <summary>For tests that need no content.</summary>
    public static ContentPack Empty { get; } = new();

    private ContentPack() => (_folder, _bytes, _texts, _sprites, _sounds, _files, Pages) = ("", [], [], [], [], [], []);

    private ContentPack(string folder, byte[] bytes)
    {
        _folder = folder;
        _bytes = bytes;
        if (
            _bytes.Length < 8
            || BitConverter.ToInt32(_bytes) != ContentFormat.Magic
            || BitConverter.ToInt32(_bytes, 4) != ContentFormat.Version
        )
            throw new InvalidDataException($"The content in {folder} was built for another version of the game; build the game again.");

        using var texts = new PackReader(_bytes, 8, []);
        _texts = texts.ReadArray(r => r.ReadString());
        int start = 8 + (int)texts.BaseStream.Position;

        using var reader = new PackReader(_bytes, start, _texts);
        Pages = reader.ReadArray(PageRecord.Read);
        _sprites = ReadNamed(reader, SpriteRecord.Read);
        _sounds = ReadNamed(reader, r => new Sound(r.ReadText(), r.ReadCount()));
        _files = ReadNamed(reader, r => new PackedFile((FileKind)r.ReadByte(), r.ReadCount(), r.ReadCount()));
        _filesStart = start + (int)reader.BaseStream.Position;
    }

    private static Dictionary<string, T> ReadNamed<T>(PackReader reader, Func<PackReader, T> read)
    {
        int count = reader.ReadCount();
        var all = new Dictionary<string, T>(count);
        for (int i = 0; i < count; i++)
            all.Add(reader.ReadText(), read(reader));
        return all;
    }

    /// <summary>Returns a copy of the pack in which one table or text is replaced.</summary>
    public ContentPack With(string assetPath, ReadOnlyMemory<byte> bytes)
    {
        var changed = (ContentPack)MemberwiseClone();
        changed._replaced = new(_replaced) { [assetPath] = bytes };
        return changed;
    }

    public bool Contains(string assetPath) =>
        _files.ContainsKey(assetPath) || _sprites.ContainsKey(assetPath) || _sounds.ContainsKey(assetPath);

    /// <summary>Gets the bytes of a table, text or other plain file without copying them.</summary>
    public bool TryRead(string assetPath, out ReadOnlyMemory<byte> bytes)
    {
        if (_replaced.TryGetValue(assetPath, out bytes))
            return true;
        bool found = _files.TryGetValue(assetPath, out var file) && file.Kind == FileKind.Bytes;
        bytes = found ? _bytes.AsMemory(_filesStart + file.Start, file.Length) : default;
        return found;
    }

    /// <exception cref="FileNotFoundException">There is no such file.</exception>
    public ReadOnlyMemory<byte> Read(string assetPath) =>
        TryRead(assetPath, out var bytes) ? bytes : throw new FileNotFoundException($"The content has no file \"{assetPath}\".", assetPath);

    /// <summary>
    /// Parses a template, material, motion list or rig; null when there is none. The extension ".prefab" may be omitted. The result is not
    /// cached.
    /// </summary>
    public TemplateNode? Template(string assetPath)
    {
        if (
            !_files.TryGetValue(assetPath, out var file) && !_files.TryGetValue(assetPath + ".prefab", out file)
            || file.Kind != FileKind.Template
        )
            return null;
        using var reader = new PackReader(_bytes, _filesStart + file.Start, _texts);
        return TemplateNode.Read(reader);
    }

    public bool TryGetSprite(string assetPath, [NotNullWhen(true)] out SpriteRecord? sprite) => _sprites.TryGetValue(assetPath, out sprite);

    /// <summary>Unpacks one stripe of a page; the target holds at least <see cref="PageRecord.Bytes"/>.</summary>
    public void ReadStripe(int page, int stripe, Span<byte> target)
    {
        var record = Pages[page];
        long start = stripe == 0 ? 0 : record.StripeEnds[stripe - 1];
        int length = (int)(record.StripeEnds[stripe] - start);
        byte[] packed = ArrayPool<byte>.Shared.Rent(length);
        try
        {
            using var file = File.OpenHandle(Path.Combine(_folder, ContentFormat.PageFolder, record.File));
            int read = RandomAccess.Read(file, packed.AsSpan(0, length), start);
            if (read != length || LZ4Codec.Decode(packed.AsSpan(0, length), target) != record.Bytes(stripe))
                throw new InvalidDataException($"The atlas page {record.File} is damaged; build the game again.");
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(packed);
        }
    }

    /// <summary>
    /// The number of variants of a sound ("x.ogg", "x.2.ogg" and so on), any of which may be played; 0 when there is no such sound.
    /// </summary>
    public int SoundVariants(string assetPath) => _sounds.TryGetValue(assetPath, out var sound) ? sound.Variants : 0;

    /// <summary>Reads a sound's QOA bytes from disk. See <see cref="QoaSound"/>.</summary>
    /// <exception cref="FileNotFoundException">There is no such sound.</exception>
    public byte[] ReadSound(string assetPath) =>
        _sounds.TryGetValue(assetPath, out var sound)
            ? File.ReadAllBytes(Path.Combine(_folder, ContentFormat.SoundFolder, sound.File))
            : throw new FileNotFoundException($"The content has no sound \"{assetPath}\".", assetPath);
}
