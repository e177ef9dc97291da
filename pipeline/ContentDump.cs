using GameEngine;
using SkiaSharp;

namespace ContentBuild;

/// <summary>Writes built atlas pages as PNG and sounds as WAV, to be inspected in other programs.</summary>
internal static class ContentDump
{
    public static void Pages(string built, string target)
    {
        var pack = ContentPack.Open(built);
        for (int i = 0; i < pack.Pages.Count; i++)
        {
            var page = pack.Pages[i];
            using var bitmap = new SKBitmap(new SKImageInfo(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            unsafe
            {
                var pixels = new Span<byte>((void*)bitmap.GetPixels(), bitmap.ByteCount);
                for (int stripe = 0; stripe < page.Stripes; stripe++)
                    pack.ReadStripe(i, stripe, pixels[(stripe * page.Bytes(0))..]);
            }
            using var file = File.Create(Path.Combine(Directory.CreateDirectory(target).FullName, $"{i}-{page.Group}.png"));
            bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
            Console.WriteLine($"{file.Name}  {page.Width} x {page.Height}, {bitmap.ByteCount / 1e6:0.0} MB");
        }
    }

    public static void Sounds(string built, string target)
    {
        var pack = ContentPack.Open(built);
        foreach (string path in pack.Sounds)
        {
            var sound = new QoaSound(pack.ReadSound(path));
            string name = Path.Combine(target, Path.ChangeExtension(path[ContentFormat.AssetRoot.Length..], ".wav"));
            Directory.CreateDirectory(Path.GetDirectoryName(name)!);
            using var writer = new BinaryWriter(File.Create(name));
            int bytes = 2 * sound.Length * sound.Channels;
            writer.Write("RIFF"u8);
            writer.Write(36 + bytes);
            writer.Write("WAVEfmt "u8);
            int frame = 2 * sound.Channels;
            foreach (int number in (ReadOnlySpan<int>)[16, 1 + (sound.Channels << 16), sound.Rate, sound.Rate * frame, frame + (16 << 16)])
                writer.Write(number);
            writer.Write("data"u8);
            writer.Write(bytes);
            foreach (short sample in sound.Decode())
                writer.Write(sample);
        }
    }
}
