using System.Runtime.InteropServices;
using GameEngine;
using Raylib_cs;

namespace Desktop;

/// <summary>Draws with OpenGL through Raylib's thin layer over it; Raylib's own batches take no part. <see cref="SoftwareGraphics"/> draws the same without a card.</summary>
internal sealed unsafe class WindowGraphics : IGraphics
{
    private readonly GameWindow _window;
    private readonly Shader[,] _shaders = new Shader[DrawCommand.MostTextures + 1, 2];
    private readonly uint _array = Rlgl.LoadVertexArray();
    private uint _vertexBuffer,
        _indexBuffer;
    private int _vertexRoom,
        _indexRoom;
    private ushort[] _indices = [];

    public WindowGraphics(GameWindow window)
    {
        _window = window;
        Rlgl.DisableBackfaceCulling(); // mirrored pictures show their back
        Rlgl.DisableDepthTest();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.ClearColor(0, 0, 0, 255);
        PreloadShaders();
    }

    public float PixelsPerUnit => _window.Area.PixelsPerUnit;

    public int CreateTexture(int width, int height)
    {
        const int minFilter = 0x2801,
            magFilter = 0x2800,
            linear = 0x2601,
            wrapX = 0x2802,
            wrapY = 0x2803,
            clamp = 0x812f;
        void* clear = NativeMemory.AllocZeroed((nuint)(width * height), 4);
        uint texture = Rlgl.LoadTexture(clear, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        NativeMemory.Free(clear);
        Rlgl.TextureParameters(texture, minFilter, linear);
        Rlgl.TextureParameters(texture, magFilter, linear);
        Rlgl.TextureParameters(texture, wrapX, clamp);
        Rlgl.TextureParameters(texture, wrapY, clamp);
        return (int)texture;
    }

    public void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        fixed (byte* pixels = rgba)
            Rlgl.UpdateTexture((uint)texture, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, pixels);
    }

    public void DeleteTexture(int texture) => Rlgl.UnloadTexture((uint)texture);

    public void Draw(DrawList list)
    {
        var area = _window.Area;
        Rlgl.ClearScreenBuffers();
        Rlgl.Viewport(area.X, area.Y, area.Width, area.Height);
        Rlgl.EnableVertexArray(_array);
        Upload(list);
        foreach (ref readonly var command in list.Commands)
            if (GameWindow.DrawsInSoftware)
                DrawByTexture(list, command);
            else
                Draw(command);
    }

    /// <summary>A software renderer reads all textures of a command for every pixel, so it gets each run of triangles with its own texture only.</summary>
    private void DrawByTexture(DrawList list, in DrawCommand command)
    {
        int SlotAt(int index) => (int)(list.Vertices[list.Indices[index]].Look >> 24);
        var run = command with { TextureCount = 1 };
        for (int end = command.FirstIndex + command.IndexCount; run.FirstIndex < end; run.FirstIndex += run.IndexCount)
        {
            int slot = SlotAt(run.FirstIndex);
            run.Textures[0] = command.Textures[slot];
            run.IndexCount = 3;
            while (run.FirstIndex + run.IndexCount < end && SlotAt(run.FirstIndex + run.IndexCount) == slot)
                run.IndexCount += 3;
            Draw(run);
        }
    }

    /// <summary>Compiles every shader variant at the start, so that the first use of one does not stall a frame.</summary>
    private void PreloadShaders()
    {
        for (int textures = 1; textures <= (GameWindow.DrawsInSoftware ? 1 : DrawCommand.MostTextures); textures++)
            (_shaders[textures, 0], _shaders[textures, 1]) = (new(textures, isMasked: false), new(textures, isMasked: true));
    }

    private void Upload(DrawList list)
    {
        var vertices = list.Vertices;
        var indices = list.Indices;
        if (_vertexRoom < vertices.Length)
        {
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
        foreach (ref readonly var command in list.Commands)
            for (int i = command.FirstIndex; i < command.FirstIndex + command.IndexCount; i++)
                _indices[i] = (ushort)(indices[i] - command.FirstVertex);
        fixed (Vertex* data = vertices)
            Rlgl.UpdateVertexBuffer(_vertexBuffer, data, vertices.Length * sizeof(Vertex), 0);
        fixed (ushort* data = _indices)
            Rlgl.UpdateVertexBufferElements(_indexBuffer, data, indices.Length * sizeof(ushort), 0);
    }

    private void Draw(in DrawCommand command)
    {
        const int floats = 0x1406,
            bytes = 0x1401;
        int start = command.FirstVertex * sizeof(Vertex);
        _shaders[command.TextureCount, command.Mask == 0 ? 0 : 1].Use(command);
        Rlgl.SetVertexAttribute(0, 2, floats, false, sizeof(Vertex), start);
        Rlgl.SetVertexAttribute(1, 2, floats, false, sizeof(Vertex), start + 8);
        Rlgl.SetVertexAttribute(2, 4, bytes, true, sizeof(Vertex), start + 16);
        Rlgl.SetVertexAttribute(3, 4, bytes, true, sizeof(Vertex), start + 20);
        Rlgl.DrawVertexArrayElements(command.FirstIndex, command.IndexCount, null);
    }
}
