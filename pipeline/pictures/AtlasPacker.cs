namespace ContentBuild.Pictures;

/// <summary>
/// Packs rectangles onto pages. It keeps the maximal free rectangles of each page, which may overlap,
/// and puts each picture into the topmost one that fits.
/// </summary>
internal sealed class AtlasPacker
{
    /// <summary>
    /// The largest texture that common graphics cards support. Pages should be large, because sprites on one texture are drawn
    /// in one batch, while switching textures is expensive.
    /// </summary>
    private const int LargestWidth = 4096,
        LargestHeight = 8192;

    public static bool Fits((int Width, int Height) size) => size.Width <= LargestWidth && size.Height <= LargestHeight;

    public readonly record struct Place(int Page, int X, int Y);

    private readonly record struct Free(int X, int Y, int Width, int Height)
    {
        public int Right => X + Width;
        public int Bottom => Y + Height;
    }

    private readonly int _width;
    private readonly List<List<Free>> _pages = [];

    private AtlasPacker(int width) => _width = width;

    /// <summary>Returns a place for each size, in order. Tries several widths and sort orders and keeps the smallest result.</summary>
    public static Place[] Pack(IReadOnlyList<(int Width, int Height)> sizes)
    {
        if (sizes.Count == 0)
            return [];
        int widest = sizes.Max(size => size.Width);
        var tries =
            from width in Enumerable.Range(16, 17).Select(step => step * 128)
            where width >= widest || width == LargestWidth
            from order in (Func<(int Width, int Height), int>[])
                [size => size.Height, size => size.Width + size.Height, size => size.Width * size.Height]
            select (width, order);
        return tries.AsParallel().AsOrdered().Select(t => Pack(sizes, t.width, t.order)).MinBy(t => t.Cost).Places;
    }

    private static ((int, long) Cost, Place[] Places) Pack(
        IReadOnlyList<(int Width, int Height)> sizes,
        int width,
        Func<(int Width, int Height), int> order
    )
    {
        var packer = new AtlasPacker(width);
        var places = new Place[sizes.Count];
        foreach (int i in Enumerable.Range(0, sizes.Count).OrderByDescending(i => order(sizes[i])))
            places[i] = packer.Add(sizes[i].Width, sizes[i].Height);
        var heights = places.Zip(sizes).GroupBy(p => p.First.Page).Select(page => page.Max(p => p.First.Y + p.Second.Height));
        return ((packer._pages.Count, (long)width * heights.Sum()), places);
    }

    private Place Add(int width, int height)
    {
        for (int page = 0; ; page++)
        {
            if (page == _pages.Count)
                _pages.Add([new(0, 0, _width, LargestHeight)]);
            var fitting = _pages[page].FindAll(free => free.Width >= width && free.Height >= height);
            if (fitting.Count == 0)
                continue;
            var best = fitting.MinBy(free => (free.Y, free.X));
            Occupy(_pages[page], new(best.X, best.Y, width, height));
            return new(page, best.X, best.Y);
        }
    }

    private static void Occupy(List<Free> page, Free taken)
    {
        var cut = page.FindAll(free => free.X < taken.Right && taken.X < free.Right && free.Y < taken.Bottom && taken.Y < free.Bottom);
        page.RemoveAll(cut.Contains);
        foreach (var free in cut)
        {
            AddFree(page, free with { Width = taken.X - free.X });
            AddFree(page, free with { Height = taken.Y - free.Y });
            AddFree(page, free with { X = taken.Right, Width = free.Right - taken.Right });
            AddFree(page, free with { Y = taken.Bottom, Height = free.Bottom - taken.Bottom });
        }
    }

    private static void AddFree(List<Free> page, Free rest)
    {
        if (rest.Width <= 0 || rest.Height <= 0 || page.Exists(free => Contains(free, rest)))
            return;
        page.RemoveAll(free => Contains(rest, free));
        page.Add(rest);
    }

    private static bool Contains(Free outer, Free inner) =>
        outer.X <= inner.X && outer.Y <= inner.Y && outer.Right >= inner.Right && outer.Bottom >= inner.Bottom;
}
