namespace GameEngine;

/// <summary>Premultiplied pixels, red in the lowest byte, row by row from the top.</summary>
internal sealed class Bitmap(int width, int height)
{
    public int Width => width;
    public int Height => height;
    public uint[] Pixels => field ??= new uint[width * height];
}
