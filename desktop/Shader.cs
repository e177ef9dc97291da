using System.Numerics;
using GameEngine;
using Raylib_cs;

namespace Desktop;

/// <summary>The one program on the graphics card: a picture, its colour, its look and its mask. All colours are multiplied by alpha.</summary>
internal sealed unsafe class Shader
{
    private const int Samplers = DrawCommand.MostTextures, MaskSlot = Samplers;

    private const string Corners = """
        #version 330
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 texel;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 look;
        uniform vec3 maskX, maskY;
        out vec2 at, maskAt;
        out vec4 tint;
        out vec3 adjust;
        flat out int slot;

        void main() {
            gl_Position = vec4(place / vec2(667, 375) - 1, 0, 1);
            at = texel;
            maskAt = vec2(dot(maskX, vec3(place, 1)), dot(maskY, vec3(place, 1)));
            tint = color;
            adjust = look.rgb * (255. / 128.);
            slot = int(look.a * 255 + .5);
        }
        """;

    private const string Pixels = """
        #version 330
        uniform sampler2D pictures[8];
        uniform sampler2D mask;
        in vec2 at, maskAt;
        in vec4 tint;
        in vec3 adjust;
        flat in int slot;
        out vec4 result;

        vec4 picture() {
            switch (slot) {
                case 0: return textureLod(pictures[0], at, 0);
                default: return textureLod(pictures[1], at, 0);
            }
        }

        void main() {
            vec4 pixel = picture();
            vec3 color = pixel.rgb * tint.rgb * adjust.y;
            color = mix(vec3(dot(color, vec3(.299, .587, .114))), color, adjust.x);
            color = mix(vec3(pixel.a / 2), color, adjust.z);
            result = vec4(clamp(color, 0, pixel.a), pixel.a) * tint.a;
        }
        """;

    private readonly uint _program = Load();
    private readonly int _maskX, _maskY;

    public Shader()
    {
        Use();
        int* slots = stackalloc int[Samplers];
        for (int i = 0; i < Samplers; i++)
            slots[i] = i;
        int mask = MaskSlot;
        Rlgl.SetUniform(Find("pictures"), slots, (int)ShaderUniformDataType.Int, Samplers);
        Rlgl.SetUniform(Find("mask"), &mask, (int)ShaderUniformDataType.Int, 1);
        (_maskX, _maskY) = (Find("maskX"), Find("maskY"));
    }

    public void Use() => Rlgl.EnableShader(_program);

    /// <summary>Textures and mask of the next triangles.</summary>
    public void Prepare(in DrawCommand command)
    {
        for (int i = 0; i < command.TextureCount; i++)
            Bind(i, (uint)command.Textures[i]);
        Bind(MaskSlot, command.Mask == 0 ? Rlgl.GetTextureIdDefault() : (uint)command.Mask);
        var matrix = command.MaskFromScreen;
        Vector3 x = new(matrix.M11, matrix.M21, matrix.M31), y = new(matrix.M12, matrix.M22, matrix.M32);
        Rlgl.SetUniform(_maskX, &x, (int)ShaderUniformDataType.Vec3, 1);
        Rlgl.SetUniform(_maskY, &y, (int)ShaderUniformDataType.Vec3, 1);
    }

    private static void Bind(int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
    }

    private static uint Load()
    {
        using Utf8Buffer corners = Corners.ToUtf8Buffer(), pixels = Pixels.ToUtf8Buffer();
        uint program = Rlgl.LoadShaderCode(corners.AsPointer(), pixels.AsPointer());
        return program != Rlgl.GetShaderIdDefault() ? program : throw new InvalidOperationException("The graphics card refused the shader.");
    }

    private int Find(string name)
    {
        using var text = name.ToUtf8Buffer();
        return Rlgl.GetLocationUniform(_program, text.AsPointer());
    }
}
