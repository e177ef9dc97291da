namespace GameEngine;

/// <summary>Premultiplied pixels, red in the lowest byte, row by row from the top.</summary>
internal sealed class Bitmap(int width, int height)
{
    public int Width => width;
    public int Height => height;

    /// <summary>Allocated at first use, from any thread, because tests never read most textures.</summary>
    public uint[] Pixels => field ?? Interlocked.CompareExchange(ref field, new uint[width * height], null) ?? field;
}
