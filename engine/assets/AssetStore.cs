namespace GameEngine;

/// <summary>
/// Loads assets by path ("Assets/Bundles/..."), case-sensitively. A missing asset is logged once and, if it is visible, replaced by a
/// bright placeholder.
/// </summary>
public sealed class AssetStore
{
    private sealed class Entry(object content, PageSet pages)
    {
        public readonly object Content = content;
        public readonly PageSet Pages = pages;
        public int Holders;
    }

    /// <summary>A count, not a time, so that the same seed gives the same game on every machine.</summary>
    private const int HurriedLoadsPerFrame = 12;

    private readonly Dictionary<string, Entry> _loaded = [];
    private readonly Dictionary<string, Sprite> _sprites = [];
    private readonly Dictionary<string, Material> _materials = [];
    private readonly HashSet<string> _reported = [];
    private readonly IGraphics _graphics;
    private readonly AtlasPages _pages;
    private readonly AlphaReader _alpha;
    private PageSet? _collecting;
    private int _hurriedLoads;

    public AssetStore(ContentPack pack, IGraphics graphics)
    {
        (Pack, _graphics) = (pack, graphics);
        _pages = new(pack, graphics);
        _alpha = new(pack);
        MissingSprite = Placeholders.Sprite(graphics);
    }

    public ContentPack Pack { get; }
    public Sprite MissingSprite { get; }

    /// <summary>The address of newer content; null until the bootstrap sets it. The store itself reads only the installed pack.</summary>
    public string? DownloadUrl { get; set; }

    /// <summary>Between <see cref="BeginHurry"/> and <see cref="EndHurry"/>.</summary>
    public bool IsHurried { get; private set; }

    /// <summary>A loading screen is up: a frame may be long now, so new assets need not each wait for the next one.</summary>
    public void BeginHurry() => IsHurried = true;

    /// <summary>Collects the garbage while nobody sees it. Else the first collection during play would move all that was loaded, and drop a frame.</summary>
    public void EndHurry()
    {
        if (IsHurried && _graphics.NeedsPixels)
        {
            // An object ages by one generation with each collection, and only the oldest is never moved during play.
            GC.Collect(0);
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive); // returns to the system what only loading needed
        }
        IsHurried = false;
    }

    public bool Contains(string path) => Pack.Contains(path) || Pack.Contains(path + ".prefab");

    /// <summary>Loads synchronously. Sprites appear once their pages are unpacked.</summary>
    public AssetHandle Load<T>(string path)
        where T : class => Load(path, typeof(T));

    /// <summary>Pass <c>typeof(object)</c> for an asset of any kind.</summary>
    public AssetHandle Load(string path, Type type)
    {
        string error = "";
        if (!_loaded.TryGetValue(path, out var entry))
        {
            var outer = _collecting;
            _collecting = new();
            if (Make(path, type) is { } content)
                _loaded[path] = entry = new(content, _collecting);
            _collecting = outer;
        }
        if (entry is null)
            error = Missing(path);
        else if (entry.Holders++ == 0)
            _pages.Hold(entry.Pages);
        return new(path, entry?.Content ?? PlaceholderFor(type), error, Release);
    }

    /// <summary>
    /// Completes when the asset and its textures are ready: immediately for a loaded asset, otherwise in a later frame unless
    /// <see cref="IsHurried"/> is set. The callback runs exactly once, also on failure.
    /// </summary>
    public async Task<AssetHandle> LoadAsync(string path, Type type, Action<AssetHandle>? completed = null)
    {
        bool known = _loaded.ContainsKey(path);
        if (!known && !(IsHurried && ++_hurriedLoads < HurriedLoadsPerFrame))
            await Wait.NextFrame();
        var handle = Load(path, type);
        if (!known && _loaded.TryGetValue(path, out var entry))
            while (!_pages.AreReady(entry.Pages))
                await Wait.NextFrame();
        completed?.Invoke(handle);
        return handle;
    }

    public Task<AssetHandle> LoadAsync<T>(string path, Action<AssetHandle>? completed = null)
        where T : class => LoadAsync(path, typeof(T), completed);

    /// <summary>Gets a sprite without a handle. Use it for sprites that stay loaded or whose pages another asset holds.</summary>
    public Sprite Sprite(string path)
    {
        if (!_sprites.TryGetValue(path, out var sprite))
        {
            if (!Pack.TryGetSprite(path, out var record))
            {
                Missing(path);
                return MissingSprite;
            }
            _sprites[path] = sprite = _pages.MakeSprite(path, record);
        }
        _pages.Use(sprite, _collecting);
        return sprite;
    }

    public Material Material(string path)
    {
        if (_materials.TryGetValue(path, out var material))
            return material;
        if (Pack.Template(path) is not { } node)
        {
            Missing(path);
            return GameEngine.Material.Default;
        }
        return _materials[path] = MaterialReader.Read(path, node, this);
    }

    /// <summary>The sprite's alpha at a point from 0, 0 (lower left) to 1, 1.</summary>
    public float AlphaAt(Sprite sprite, System.Numerics.Vector2 point) =>
        Pack.TryGetSprite(sprite.Path, out var record) ? _alpha.At(record, point) : 1;

    /// <summary>Uploads some of the unpacked stripes; called once per frame.</summary>
    internal void Step()
    {
        _hurriedLoads = 0;
        _pages.Step();
    }

    /// <summary>Unpacks and uploads all requested pages now, for a screenshot.</summary>
    public void FinishPictures() => _pages.Finish();

    /// <summary>Starts unpacking a group of pages before its sprites are requested.</summary>
    public void Prepare(string group) => _pages.Prepare(group);

    private object? Make(string path, Type type)
    {
        if (Pack.TryGetSprite(path, out _))
            return Sprite(path);
        if (path.EndsWith(".mat", StringComparison.Ordinal))
            return Pack.Contains(path) ? Material(path) : null;
        if (Pack.SoundVariants(path) > 0)
            return new SoundSamples(new QoaSound(Pack.ReadSound(path)));
        if (Pack.Template(path) is { } node)
            return new Prefab(TemplateReader.Read(node, EngineLog.Warning));
        return Pack.TryRead(path, out var bytes) ? new TextAsset(bytes) : null;
    }

    private object? PlaceholderFor(Type type) =>
        type == typeof(Sprite) ? MissingSprite
        : type == typeof(Material) ? GameEngine.Material.Default
        : type == typeof(Prefab) ? Placeholders.Prefab(MissingSprite)
        : null;

    private string Missing(string path)
    {
        string error = $"There is no asset \"{path}\".";
        if (_reported.Add(path))
            EngineLog.Error(error);
        return error;
    }

    private void Release(AssetHandle handle)
    {
        if (!_loaded.TryGetValue(handle.Path, out var entry) || handle.Error.Length > 0 || --entry.Holders > 0)
            return;
        _pages.Release(entry.Pages);
        _loaded.Remove(handle.Path);
    }
}
