using System.Numerics;
using K4os.Compression.LZ4;
using SkiaSharp;

namespace ContentBuild.Pictures;

/// <summary>
/// The visible part of a picture in pixels (premultiplied RGBA), and where it lies in the whole.
/// Pixels are only unpacked when a page is put together.
/// </summary>
/// <param name="Size">The whole picture in units.</param>
/// <param name="Left">Empty pixels left of the visible part.</param>
/// <param name="Top">Empty pixels above it.</param>
internal sealed record DrawnPicture(Vector2 Size, float Scale, int Left, int Top, int Width, int Height, string File)
{
    private const int HeadBytes = 28;

    public static void Write(Stream stream, Vector2 size, float scale, SKRectI visible, byte[] pixels)
    {
        using var writer = new BinaryWriter(stream);
        writer.Write(size.X);
        writer.Write(size.Y);
        writer.Write(scale);
        foreach (int number in (ReadOnlySpan<int>)[visible.Left, visible.Top, visible.Width, visible.Height])
            writer.Write(number);
        writer.Write(LZ4Pickler.Pickle(pixels));
    }

    public static DrawnPicture Read(string file)
    {
        using var reader = new BinaryReader(System.IO.File.OpenRead(file));
        return new(
            new(reader.ReadSingle(), reader.ReadSingle()),
            reader.ReadSingle(),
            reader.ReadInt32(),
            reader.ReadInt32(),
            reader.ReadInt32(),
            reader.ReadInt32(),
            file
        );
    }

    public byte[] Pixels() => LZ4Pickler.Unpickle(System.IO.File.ReadAllBytes(File).AsSpan(HeadBytes));
}
