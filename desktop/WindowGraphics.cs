/*
 * Draw uploads the vertices and indices of the whole list once and then issues its commands in
 * order. On a graphics card, a command is one draw call with as many textures as it names. On a
 * software renderer, DrawInRuns splits it into calls with a single texture. Both ways pick a
 * shader from the table that PreloadShaders fills in the constructor, so that must run before the
 * first Draw.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using GameEngine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Draws with OpenGL through Raylib's rlgl layer, without Raylib's batching. <see cref="SoftwareGraphics"/> produces the same picture on
/// the CPU.
/// </summary>
internal sealed unsafe class WindowGraphics : IGraphics
{
    private readonly GameWindow _window;
    private readonly bool _drawsInSoftware;
    /// <summary>
    /// The first index is the number of textures or Shader.Plain, the second is 1 for commands with
    /// a mask.
    /// </summary>
    private readonly Shader[,] _shaders = new Shader[DrawCommand.MostTextures + 1, 2];
    /// <summary>
    /// Kept by texture number, because TexelsPerUnit needs sizes to turn texture coordinates into
    /// texels. CreateTexture and DeleteTexture must keep it in step.
    /// </summary>
    private readonly Dictionary<int, Vector2> _textureSizes = [];
    private readonly uint _array = Rlgl.LoadVertexArray();
    private uint _vertexBuffer,
        _indexBuffer;
    /// <summary>
    /// Room in elements, not bytes. It starts at 0, so the first list that isn't empty creates the
    /// buffers.
    /// </summary>
    private int _vertexRoom,
        _indexRoom;
    private ushort[] _indices = [];

    /// <param name="drawsInSoftware">Chooses one of the two ways to draw; null chooses the faster one for this window.</param>
    public WindowGraphics(GameWindow window, bool? drawsInSoftware = null)
    {
        _window = window;
        _drawsInSoftware = drawsInSoftware ?? GameWindow.DrawsInSoftware;
        Rlgl.DisableBackfaceCulling(); // mirrored sprites face backwards
        Rlgl.DisableDepthTest();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.ClearColor(0, 0, 0, 255);
        PreloadShaders();
    }

    public float PixelsPerUnit => _window.Area.PixelsPerUnit;

    public int CreateTexture(int width, int height, bool isCleared = true)
    {
        const int minFilter = 0x2801,
            magFilter = 0x2800,
            linear = 0x2601,
            wrapX = 0x2802,
            wrapY = 0x2803,
            clamp = 0x812f;
        // With a null pointer OpenGL reserves the texture but leaves its content undefined, so the
        // caller must then fill it before it is shown.
        void* clear = isCleared ? NativeMemory.AllocZeroed((nuint)(width * height), 4) : null;
        uint texture = Rlgl.LoadTexture(clear, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        // OpenGL has copied the pixels by now, and freeing null does nothing.
        NativeMemory.Free(clear);
        Rlgl.TextureParameters(texture, minFilter, linear);
        Rlgl.TextureParameters(texture, magFilter, linear);
        Rlgl.TextureParameters(texture, wrapX, clamp);
        Rlgl.TextureParameters(texture, wrapY, clamp);
        _textureSizes[(int)texture] = new(width, height);
        return (int)texture;
    }

    public void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        fixed (byte* pixels = rgba)
            Rlgl.UpdateTexture((uint)texture, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, pixels);
    }

    public void DeleteTexture(int texture)
    {
        _textureSizes.Remove(texture);
        Rlgl.UnloadTexture((uint)texture);
    }

    public void Draw(DrawList list)
    {
        var area = _window.Area;
        Rlgl.ClearScreenBuffers();
        Rlgl.Viewport(area.X, area.Y, area.Width, area.Height);
        // Must come before Upload, because the vertex array records the enabled attributes and the
        // index buffer bound there.
        Rlgl.EnableVertexArray(_array);
        Upload(list);
        foreach (ref readonly var command in list.Commands)
            if (_drawsInSoftware)
                DrawInRuns(list, command, area.PixelsPerUnit);
            else
                Draw(command, command.TextureCount);
    }

    /// <summary>
    /// A software renderer runs every branch of a shader for every pixel. So it gets runs of triangles with one texture, and with the plain
    /// shader wherever that gives the same picture.
    /// </summary>
    private void DrawInRuns(DrawList list, DrawCommand command, float pixelsPerUnit)
    {
        var run = command with { TextureCount = 1 };
        // Each step takes the longest run of equal triangles. Twelve indices whose triangles use
        // textures A, A, B, B become two draws of six indices. The order stays, so overlapping
        // triangles blend as before.
        for (int end = command.FirstIndex + command.IndexCount; run.FirstIndex < end; run.FirstIndex += run.IndexCount)
        {
            var kind = KindAt(run.FirstIndex);
            run.Textures[0] = kind.Texture;
            run.IndexCount = 3;
            while (run.FirstIndex + run.IndexCount < end && KindAt(run.FirstIndex + run.IndexCount) == kind)
                run.IndexCount += 3;
            Draw(run, kind.IsPlain ? Shader.Plain : 1);
        }

        (int Texture, bool IsPlain) KindAt(int index)
        {
            Vertex a = list.Vertices[list.Indices[index]],
                b = list.Vertices[list.Indices[index + 1]],
                c = list.Vertices[list.Indices[index + 2]];
            // The top byte of Look selects one of the command's textures. Only the first corner is
            // asked, so all three corners of a triangle must agree.
            int texture = command.Textures[(int)(a.Look >> 24)];
            // Texels per screen pixel: 2 texels per unit at 4 pixels per unit give .5, so the
            // texture is enlarged.
            float shrink = TexelsPerUnit(a, b, c, _textureSizes[texture]) / pixelsPerUnit;
            // "is not >=" differs from "<" for NaN, which a triangle with all corners in one point
            // gives as 0 / 0. It counts as plain.
            return (texture, (a.Look & 0xffffff) == Vertex.OwnLook && shrink is not >= Shader.LeastShrink);
        }
    }

    /// <summary>The triangle's texels per unit, the larger of the values along the two screen axes.</summary>
    private static float TexelsPerUnit(in Vertex a, in Vertex b, in Vertex c, Vector2 textureSize)
    {
        Vector2 toB = b.Position - a.Position,
            toC = c.Position - a.Position,
            texelsToB = (b.Uv - a.Uv) * textureSize,
            texelsToC = (c.Uv - a.Uv) * textureSize;
        // Solves for the change of texel position along x and y, still multiplied by the cross
        // product that the return divides by. For corners (0, 0), (100, 0) and (0, 100) that span
        // 200 texels each way, both lengths are 20000, and 20000 / 10000 gives 2.
        Vector2 right = texelsToB * toC.Y - texelsToC * toB.Y,
            up = texelsToC * toB.X - texelsToB * toC.X;
        return Math.Max(right.Length(), up.Length()) / Math.Abs(Vector2.Cross(toB, toC));
    }

    /// <summary>Compiles every shader variant at the start, so that the first use of one does not stall a frame.</summary>
    private void PreloadShaders()
    {
        // DrawInRuns asks only for Shader.Plain or 1, and the other way never for Shader.Plain. A
        // new caller of Draw must stay within these ranges.
        var (fewest, most) = _drawsInSoftware ? (Shader.Plain, 1) : (1, DrawCommand.MostTextures);
        for (int textures = fewest; textures <= most; textures++)
            (_shaders[textures, 0], _shaders[textures, 1]) = (new(textures, isMasked: false), new(textures, isMasked: true));
    }

    private void Upload(DrawList list)
    {
        var vertices = list.Vertices;
        var indices = list.Indices;
        if (_vertexRoom < vertices.Length)
        {
            // Doubling leaves room to grow: 1000 vertices reserve 2000, and the buffer is replaced
            // only when a list exceeds that.
            _vertexRoom = vertices.Length * 2;
            Rlgl.UnloadVertexBuffer(_vertexBuffer);
            _vertexBuffer = Rlgl.LoadVertexBuffer(null, _vertexRoom * sizeof(Vertex), true);
            for (uint i = 0; i < 4; i++)
                Rlgl.EnableVertexAttribute(i);
        }
        if (_indexRoom < indices.Length)
        {
            _indices = new ushort[_indexRoom = indices.Length * 2];
            Rlgl.UnloadVertexBuffer(_indexBuffer);
            _indexBuffer = Rlgl.LoadVertexBufferElement(null, _indexRoom * sizeof(ushort), true);
        }
        // Indices are 16 bits wide, so they are counted from the command's first vertex: 70000
        // with a FirstVertex of 69000 becomes 1000. Draw adds the difference back through the
        // attribute offsets. One command may therefore span at most 65536 vertices.
        foreach (ref readonly var command in list.Commands)
            for (int i = command.FirstIndex; i < command.FirstIndex + command.IndexCount; i++)
                _indices[i] = (ushort)(indices[i] - command.FirstVertex);
        fixed (Vertex* data = vertices)
            Rlgl.UpdateVertexBuffer(_vertexBuffer, data, vertices.Length * sizeof(Vertex), 0);
        fixed (ushort* data = _indices)
            Rlgl.UpdateVertexBufferElements(_indexBuffer, data, indices.Length * sizeof(ushort), 0);
    }

    private void Draw(in DrawCommand command, int shader)
    {
        const int floats = 0x1406,
            bytes = 0x1401;
        int start = command.FirstVertex * sizeof(Vertex);
        _shaders[shader, command.Mask == 0 ? 0 : 1].Use(command);
        // The offsets follow the layout of Vertex: two floats, two floats, four bytes, four bytes.
        // They must change together with it. The attributes refer to the vertex buffer that Upload
        // left bound, and "true" maps bytes from 0 to 255 onto 0 to 1.
        Rlgl.SetVertexAttribute(0, 2, floats, false, sizeof(Vertex), start);
        Rlgl.SetVertexAttribute(1, 2, floats, false, sizeof(Vertex), start + 8);
        Rlgl.SetVertexAttribute(2, 4, bytes, true, sizeof(Vertex), start + 16);
        Rlgl.SetVertexAttribute(3, 4, bytes, true, sizeof(Vertex), start + 20);
        // FirstIndex counts from the start of the uploaded index buffer, as Upload keeps each
        // index at its place.
        Rlgl.DrawVertexArrayElements(command.FirstIndex, command.IndexCount, null);
    }
}
