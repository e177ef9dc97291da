using System.Buffers;
using System.Collections.Concurrent;
using System.Numerics;

namespace GameEngine;

/// <summary>
/// The textures of the atlas. A page comes when the first of its pictures is asked for: unpacked on other threads, handed to the graphics
/// card a few stripes a frame. Interface and things stay; an island's pages go when nothing holds them any more.
/// </summary>
internal sealed class AtlasPages
{
    /// <summary>A stripe is about a megabyte; more of them in one frame would be felt.</summary>
    private const int StripesPerFrame = 6;

    private static readonly string[] _lasting = ["Start", "Interface", "Things"];

    private sealed class Page(Texture texture, bool lasts)
    {
        public readonly Texture Texture = texture;
        public readonly bool Lasts = lasts;
        public int Holders,
            Missing = -1;

        /// <summary>Tells stripes that were still under way when the page was freed.</summary>
        public int Round;

        /// <summary>Counts as ready, but was not unpacked because the graphics needed no pixels then.</summary>
        public bool IsBlank;
        public bool IsReady => Missing == 0;
    }

    private readonly record struct Stripe(int Page, int Number, int Round, byte[] Pixels);

    private readonly ContentPack _pack;
    private readonly IGraphics _graphics;
    private readonly Page[] _pages;
    private readonly Dictionary<Texture, int> _indexes = [];
    private readonly ConcurrentQueue<Stripe> _unpacked = new();
    private int _underWay;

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
        for (int i = 0; i < StripesPerFrame && _unpacked.TryDequeue(out var stripe); i++)
            Upload(stripe);
    }

    public void Finish()
    {
        for (int i = 0; i < _pages.Length; i++)
            if (_pages[i] is { IsBlank: true, IsReady: true })
                Fill(i);
        while (_underWay > 0)
            if (_unpacked.TryDequeue(out var stripe))
                Upload(stripe);
            else
                Thread.Yield();
    }

    private void Start(int index)
    {
        var page = _pages[index];
        if (page.Missing >= 0)
            return;
        page.Texture.Create();
        Fill(index);
    }

    private void Fill(int index)
    {
        var page = _pages[index];
        page.IsBlank = !_graphics.NeedsPixels;
        page.Missing = page.IsBlank ? 0 : _pack.Pages[index].Stripes;
        _underWay += page.Missing;
        int round = page.Round;
        if (page.Missing > 0)
            Task.Run(() => Unpack(index, round));
    }

    private void Unpack(int index, int round)
    {
        var record = _pack.Pages[index];
        for (int i = 0; i < record.Stripes; i++)
        {
            var pixels = ArrayPool<byte>.Shared.Rent(record.Bytes(i));
            try
            {
                _pack.ReadStripe(index, i, pixels);
            }
            catch (Exception error) when (error is IOException or InvalidDataException)
            {
                // The pictures of this stripe stay invisible; everything else goes on.
                EngineLog.Error(error.Message);
                Array.Clear(pixels);
            }
            _unpacked.Enqueue(new(index, i, round, pixels));
        }
    }

    private void Upload(in Stripe stripe)
    {
        var page = _pages[stripe.Page];
        var record = _pack.Pages[stripe.Page];
        if (page.Round == stripe.Round)
        {
            page.Texture.Update(
                0,
                stripe.Number * PageRecord.StripeRows,
                record.Width,
                record.Rows(stripe.Number),
                stripe.Pixels.AsSpan(0, record.Bytes(stripe.Number))
            );
            page.Missing--;
        }
        _underWay--;
        ArrayPool<byte>.Shared.Return(stripe.Pixels);
    }
}
