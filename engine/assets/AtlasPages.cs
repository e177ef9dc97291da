using System.Numerics;

namespace GameEngine;

/// <summary>
/// The atlas textures. A page is loaded when one of its sprites is first requested: it is unpacked on other threads and uploaded over
/// several frames. The pages of the interface and the items stay loaded; an island's are freed when no asset holds them.
/// </summary>
internal sealed class AtlasPages
{
    /// <summary>Uploading more in one frame would cause stutter.</summary>
    private const int BytesPerFrame = 8 << 20;

    /// <summary>Unpacking is quicker than uploading; without this limit whole pages would wait in memory.</summary>
    private const int MostStripesUnderWay = 8;

    private static readonly string[] _lasting = ["Start", "Interface", "Things"];

    private sealed class Page(Texture texture, bool lasts)
    {
        public readonly Texture Texture = texture;
        public readonly bool Lasts = lasts;
        public int Holders,
            Missing = -1;

        /// <summary>Increases when the page is freed, so that stripes that were still being unpacked are dropped.</summary>
        public int Round;

        /// <summary>The page counts as ready but was not unpacked, because the graphics backend needed no pixels.</summary>
        public bool IsBlank;
        public bool IsReady => Missing == 0;
    }

    private readonly record struct Stripe(int Page, int Number, int Round);

    private readonly ContentPack _pack;
    private readonly IGraphics _graphics;
    private readonly Page[] _pages;
    private readonly Dictionary<Texture, int> _indexes = [];
    private readonly Queue<Stripe> _wanted = new();
    private readonly Queue<(Stripe Stripe, Task<byte[]> Pixels)> _underWay = new();
    private readonly Stack<byte[]> _spareBuffers = new();

    public AtlasPages(ContentPack pack, IGraphics graphics)
    {
        (_pack, _graphics) = (pack, graphics);
        _pages =
        [
            .. pack.Pages.Select(page => new Page(new(graphics, page.Width, page.Height, now: false), _lasting.Contains(page.Group))),
        ];
        for (int i = 0; i < _pages.Length; i++)
            _indexes.Add(_pages[i].Texture, i);
    }

    public Sprite MakeSprite(string path, SpriteRecord record)
    {
        var page = _pages[record.Page].Texture;
        return new()
        {
            Path = path,
            Texture = page,
            Uv = new(
                record.X / (float)page.Width,
                record.Y / (float)page.Height,
                record.Width / (float)page.Width,
                record.Height / (float)page.Height
            ),
            Size = record.Size,
            Padding = Order(record.Padding),
            Slices = Order(record.Border),
            Pivot = record.Pivot,
        };
    }

    private static Edges Order(Vector4 leftBottomRightTop) =>
        new(leftBottomRightTop.X, leftBottomRightTop.W, leftBottomRightTop.Z, leftBottomRightTop.Y);

    public void Use(Sprite sprite, PageSet? holder)
    {
        if (!_indexes.TryGetValue(sprite.Texture, out int page))
            return;
        holder?.Add(page);
        Start(page);
    }

    public void Prepare(string group)
    {
        for (int i = 0; i < _pages.Length; i++)
            if (_pack.Pages[i].Group == group)
                Start(i);
    }

    public void Hold(PageSet set)
    {
        foreach (int page in set.Pages)
        {
            _pages[page].Holders++;
            Start(page);
        }
    }

    public void Release(PageSet set)
    {
        foreach (int index in set.Pages)
        {
            var page = _pages[index];
            if (--page.Holders > 0 || page.Lasts)
                continue;
            page.Texture.Free();
            page.Missing = -1;
            page.Round++;
        }
    }

    public bool AreReady(PageSet set)
    {
        foreach (int page in set.Pages)
            if (!_pages[page].IsReady)
                return false;
        return true;
    }

    public void Step()
    {
        for (int bytes = 0; bytes < BytesPerFrame && _underWay.TryPeek(out var next) && next.Pixels.IsCompleted; )
            bytes += UploadNext();
    }

    public void Finish()
    {
        for (int i = 0; i < _pages.Length; i++)
            if (_pages[i] is { IsBlank: true, IsReady: true })
                Fill(i);
        while (_underWay.Count > 0)
            UploadNext();
    }

    private void Start(int index)
    {
        if (_pages[index].Missing < 0)
            Fill(index);
    }

    private void Fill(int index)
    {
        var page = _pages[index];
        page.IsBlank = !_graphics.NeedsPixels;
        page.Missing = page.IsBlank ? 0 : _pack.Pages[index].Stripes;
        if (page.IsBlank)
        {
            page.Texture.BeginFilling();
            page.Texture.EndFilling();
        }
        for (int i = 0; i < page.Missing; i++)
            _wanted.Enqueue(new(index, i, page.Round));
        StartUnpacking();
    }

    private void StartUnpacking()
    {
        while (_underWay.Count < MostStripesUnderWay && _wanted.TryDequeue(out var stripe))
            if (stripe.Round == _pages[stripe.Page].Round)
                _underWay.Enqueue((stripe, Unpack(stripe, _spareBuffers.TryPop(out byte[]? buffer) ? buffer : [])));
        if (_underWay.Count == 0)
            _spareBuffers.Clear();
    }

    private Task<byte[]> Unpack(Stripe stripe, byte[] buffer) =>
        Task.Run(() =>
        {
            int size = _pack.Pages[stripe.Page].Bytes(0);
            byte[] pixels = buffer.Length < size ? GC.AllocateUninitializedArray<byte>(size) : buffer;
            try
            {
                _pack.ReadStripe(stripe.Page, stripe.Number, pixels);
            }
            catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
            {
                // The sprites of this stripe stay invisible, and the game continues.
                EngineLog.Error(error.Message);
                Array.Clear(pixels);
            }
            return pixels;
        });

    /// <summary>Uploads the oldest stripe, waiting for it to be unpacked if necessary, and returns its size in bytes.</summary>
    private int UploadNext()
    {
        var (stripe, unpacking) = _underWay.Dequeue();
        var (page, record, pixels) = (_pages[stripe.Page], _pack.Pages[stripe.Page], unpacking.Result);
        int bytes = record.Bytes(stripe.Number);
        if (page.Round == stripe.Round)
        {
            page.Texture.BeginFilling();
            page.Texture.Update(
                0,
                stripe.Number * PageRecord.StripeRows,
                record.Width,
                record.Rows(stripe.Number),
                pixels.AsSpan(0, bytes)
            );
            if (--page.Missing == 0)
                page.Texture.EndFilling();
        }
        _spareBuffers.Push(pixels);
        StartUnpacking();
        return bytes;
    }
}
