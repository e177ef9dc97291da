namespace GameEngine;

/// <summary>
/// One atlas page in premultiplied 8-bit RGBA, top row first. It is stored in stripes of <see cref="StripeRows"/> rows, so that it can be
/// unpacked on any thread and uploaded over several frames.
/// </summary>
/// <param name="Group">
/// The group that is loaded together: "Start", "Interface", "Things", an island, or a screen with large pictures.
/// </param>
/// <param name="StripeEnds">Where each packed stripe ends in the page's file.</param>
public sealed record PageRecord(string Group, int Width, int Height, string File, long[] StripeEnds)
{
    public const int StripeRows = 128;

    public int Stripes => StripeEnds.Length;

    /// <summary>Rows of a stripe; the last one may be shorter.</summary>
    public int Rows(int stripe) => Math.Min(StripeRows, Height - stripe * StripeRows);

    /// <summary>Size of a stripe when it is unpacked.</summary>
    public int Bytes(int stripe) => Rows(stripe) * Width * 4;

    public void Write(PackWriter writer)
    {
        writer.WriteText(Group);
        writer.WriteCount(Width);
        writer.WriteCount(Height);
        writer.WriteText(File);
        writer.WriteArray(StripeEnds, writer.Write);
    }

    public static PageRecord Read(PackReader reader) =>
        new(reader.ReadText(), reader.ReadCount(), reader.ReadCount(), reader.ReadText(), reader.ReadArray(r => r.ReadInt64()));
}
