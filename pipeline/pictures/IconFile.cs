using SkiaSharp;
using Svg.Skia;

namespace ContentBuild.Pictures;

/// <summary>Draws an SVG file as an icon for a Windows program: a list of PNG pictures, one for each size that the system shows.</summary>
internal static class IconFile
{
    private static readonly int[] _sizes = [16, 24, 32, 48, 64, 256];

    public static void Save(string svg, string target)
    {
        using var source = new SKSvg();
        using var picture = source.Load(svg) ?? throw new FormatException($"{svg} is no picture");
        var pictures = _sizes.Select(size => Draw(picture, size)).ToList();
        using var writer = new BinaryWriter(File.Create(target));
        writer.Write([0, 0, 1, 0, (byte)pictures.Count, 0]);
        int start = 6 + 16 * pictures.Count;
        foreach (var (size, png) in _sizes.Zip(pictures))
        {
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]); // a size of 256 is written as 0
            writer.Write(png.Length);
            writer.Write(start);
            start += png.Length;
        }
        pictures.ForEach(writer.Write);
    }

    private static byte[] Draw(SKPicture picture, int size)
    {
        using var bitmap = new SKBitmap(size, size);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(size / picture.CullRect.Width, size / picture.CullRect.Height);
        canvas.DrawPicture(picture);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
