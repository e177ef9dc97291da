/*
 * Collects the vertices, indices and commands of a frame in arrays that keep their size when
 * cleared. Add picks a command and texture slot through FindSlot, then grows the arrays and hands
 * out spans into them for the caller to fill. FindSlot must run before the counts advance, because
 * a new command starts at the current counts. A span taken from here may point at an abandoned
 * array once a later Add has grown it, so use it before adding more.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace GameEngine;

/// <summary>
/// The triangles of one frame, back to front, batched into as few commands as their textures allow. The buffers are reused.
/// </summary>
public sealed class DrawList
{
    private readonly List<DrawCommand> _commands = [];
    private Vertex[] _vertices = new Vertex[16384];
    private int[] _indices = new int[24576];
    private int _vertexCount,
        _indexCount;

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _vertexCount);
    public ReadOnlySpan<int> Indices => _indices.AsSpan(0, _indexCount);
    public ReadOnlySpan<DrawCommand> Commands => CollectionsMarshal.AsSpan(_commands);

    public void Clear()
    {
        _commands.Clear();
        _vertexCount = _indexCount = 0;
    }

    /// <summary>
    /// Reserves space for a mesh with one texture. The caller fills both spans, offsets the indices by <paramref name="firstVertex"/> and
    /// combines <paramref name="slot"/> with each vertex's look.
    /// </summary>
    public void Add(
        int texture,
        int vertexCount,
        int indexCount,
        out Span<Vertex> vertices,
        out Span<int> indices,
        out int firstVertex,
        out uint slot,
        int mask = 0,
        in Matrix3x2 maskFromScreen = default
    )
    {
        // The slot goes into the top byte of the vertex look, so slot 3 becomes 0x03000000; the
        // painter's own look values leave that byte zero.
        slot = (uint)FindSlot(texture, vertexCount, mask, maskFromScreen) << 24;
        Grow(ref _vertices, _vertexCount + vertexCount);
        Grow(ref _indices, _indexCount + indexCount);
        vertices = _vertices.AsSpan(_vertexCount, vertexCount);
        indices = _indices.AsSpan(_indexCount, indexCount);
        firstVertex = _vertexCount;
        _vertexCount += vertexCount;
        _indexCount += indexCount;
        CollectionsMarshal.AsSpan(_commands)[^1].IndexCount += indexCount;
    }

    private int FindSlot(int texture, int vertexCount, int mask, in Matrix3x2 maskFromScreen)
    {
        var commands = CollectionsMarshal.AsSpan(_commands);
        if (commands.Length > 0)
        {
            ref var last = ref commands[^1];
            // Only the last command can take more triangles, since joining an earlier one would
            // change the back-to-front order. The matrix matters only when there is a mask.
            if (
                last.Mask == mask
                && (mask == 0 || last.MaskFromScreen == maskFromScreen)
                && _vertexCount + vertexCount - last.FirstVertex <= DrawCommand.MostVertices
            )
            {
                for (int i = 0; i < last.TextureCount; i++)
                    if (last.Textures[i] == texture)
                        return i;
                if (last.TextureCount < DrawCommand.MostTextures)
                {
                    last.Textures[last.TextureCount] = texture;
                    return last.TextureCount++;
                }
            }
        }
        var next = new DrawCommand
        {
            FirstVertex = _vertexCount,
            FirstIndex = _indexCount,
            TextureCount = 1,
            Mask = mask,
            MaskFromScreen = maskFromScreen,
        };
        next.Textures[0] = texture;
        _commands.Add(next);
        return 0;
    }

    private static void Grow<T>(ref T[] buffer, int needed)
    {
        // Doubling keeps resizes rare: a need of 16385 vertices grows 16384 to 32768. Array.Resize
        // copies what was already written.
        if (needed > buffer.Length)
            Array.Resize(ref buffer, Math.Max(needed, buffer.Length * 2));
    }
}
