using GameEngine;
using K4os.Compression.LZ4;

namespace ContentBuild.Pictures;

/// <summary>One page of the atlas with the pictures that lie on it.</summary>
internal sealed class AtlasPage(string group, List<(DrawnPicture Picture, int X, int Y)> places)
{
    /// <summary>Pixels by which each picture's edge is repeated outwards, so that filtering never samples its neighbours.</summary>
    public const int Gutter = 3;

    private readonly int _width = RoundUp(places.Max(place => place.X + place.Picture.Width) + Gutter);
    private readonly int _height = RoundUp(places.Max(place => place.Y + place.Picture.Height) + Gutter);

    public static (int Width, int Height) PaddedSize(DrawnPicture picture) => (picture.Width + 2 * Gutter, picture.Height + 2 * Gutter);

    private static int RoundUp(int size) => (size + 3) & ~3;

    /// <summary>Writes the page unless it is cached, and returns its index record.</summary>
    public PageRecord Save(BuildCache pages)
    {
        var pictures = places.Select(place => $"{Path.GetFileName(place.Picture.File)} {place.X} {place.Y}");
        string key = BuildCache.Key([ContentFormat.Version, PageRecord.StripeRows, Gutter, .. pictures]);
        using var file = new BinaryReader(File.OpenRead(pages.Get(key, Write)));
        long[] ends = new long[(_height + PageRecord.StripeRows - 1) / PageRecord.StripeRows];
        file.BaseStream.Seek(-8 * ends.Length, SeekOrigin.End);
        for (int i = 0; i < ends.Length; i++)
            ends[i] = file.ReadInt64();
        return new(group, _width, _height, pages.NameOf(key), ends);
    }

    private void Write(Stream stream)
    {
        byte[] pixels = new byte[_width * _height * 4];
        places.AsParallel().ForAll(place => Put(place.Picture, place.X, place.Y, pixels));

        int stripeBytes = _width * 4 * PageRecord.StripeRows;
        var stripes = Enumerable
            .Range(0, (pixels.Length + stripeBytes - 1) / stripeBytes)
            .AsParallel()
            .AsOrdered()
            .Select(i =>
            {
                var stripe = pixels.AsSpan(i * stripeBytes, Math.Min(stripeBytes, pixels.Length - i * stripeBytes));
                byte[] packed = new byte[LZ4Codec.MaximumOutputSize(stripe.Length)];
                return packed.AsMemory(0, LZ4Codec.Encode(stripe, packed, LZ4Level.L09_HC));
            })
            .ToList();

        using var writer = new BinaryWriter(stream);
        foreach (var stripe in stripes)
            writer.Write(stripe.Span);
        // The stripes' end offsets follow the data, so that a later build can read them from the cached page.
        long end = 0;
        foreach (var stripe in stripes)
            writer.Write(end += stripe.Length);
    }

    private void Put(DrawnPicture picture, int left, int top, byte[] page)
    {
        byte[] pixels = picture.Pixels();
        int row = picture.Width * 4;
        for (int y = -Gutter; y < picture.Height + Gutter; y++)
        {
            var source = pixels.AsSpan(Math.Clamp(y, 0, picture.Height - 1) * row, row);
            var target = page.AsSpan(((top + y) * _width + left - Gutter) * 4, row + 2 * Gutter * 4);
            source.CopyTo(target[(Gutter * 4)..]);
            for (int i = 0; i < Gutter; i++)
            {
                source[..4].CopyTo(target[(i * 4)..]);
                source[^4..].CopyTo(target[^((i + 1) * 4)..]);
            }
        }
    }
}
