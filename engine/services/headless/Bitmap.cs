namespace GameEngine;

/// <summary>Premultiplied pixels, red in the lowest byte, row by row from the top.</summary>
internal sealed class Bitmap(int width, int height)
{
    public int Width => width;
    public int Height => height;

    /// <summary>Made at the first use, which may come from several threads: most pages of a test are never looked at.</summary>
    public uint[] Pixels => field ?? Interlocked.CompareExchange(ref field, new uint[width * height], null) ?? field;
}
