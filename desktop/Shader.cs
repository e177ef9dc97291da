using System.Numerics;
using GameEngine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// The shader program, which applies texture, colour, look and mask with premultiplied alpha. There is a variant for each number of
/// textures, with and without a mask, so that no pixel pays for unused ones.
/// </summary>
internal sealed unsafe class Shader
{
    private const string VertexSource = """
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

    private const string FragmentSource = """
        #version 330
        uniform sampler2D pictures[8];
        uniform sampler2D mask;
        in vec2 at, maskAt;
        in vec4 tint;
        in vec3 adjust;
        flat in int slot;
        out vec4 result;

        vec2 size() {
            // SIZE
            return vec2(textureSize(pictures[0], 0));
        }

        vec4 read(vec2 at) {
            // READ
            return textureLod(pictures[0], at, 0);
        }

        // A picture that is drawn small is read at 2 x 2 or 3 x 3 points, or its outlines would break up. Mipmaps would cost a third more memory.
        // The points stay within the gutter of the atlas. The Rasteriser has the same rule.
        vec4 picture() {
            vec2 right = dFdx(at), down = dFdy(at), texels = size();
            float shrink = max(max(length(right * texels), length(down * texels)), 1);
            int side = shrink < 1.95 ? 1 : shrink < 4.5 ? 2 : 3;
            float spread = min(shrink - .5, 7.5) / shrink / side;
            vec2 first = at - (right + down) * spread * (side - 1) / 2;
            vec4 sum = vec4(0);
            for (int y = 0; y < side; y++)
                for (int x = 0; x < side; x++)
                    sum += read(first + (right * x + down * y) * spread);
            return sum / (side * side);
        }

        void main() {
            vec4 pixel = picture();
            vec3 color = pixel.rgb * tint.rgb * adjust.y;
            color = mix(vec3(dot(color, vec3(.299, .587, .114))), color, adjust.x);
            color = mix(vec3(pixel.a / 2), color, adjust.z);
            result = vec4(clamp(color, 0, pixel.a), pixel.a) * tint.a;
            // MASK
        }
        """;

    /// <summary>A cheaper equivalent of <see cref="FragmentSource"/> for one texture, one sample per pixel and an unchanged look.</summary>
    private const string PlainFragmentSource = """
        #version 330
        uniform sampler2D pictures[1];
        uniform sampler2D mask;
        in vec2 at, maskAt;
        in vec4 tint;
        out vec4 result;
        void main() {
            result = texture(pictures[0], at) * vec4(tint.rgb * tint.a, tint.a);
            // MASK
        }
        """;

    /// <summary>The texture count that selects <see cref="PlainFragmentSource"/>.</summary>
    public const int Plain = 0;

    /// <summary>The texels per pixel from which a texture is supersampled.</summary>
    public const float LeastShrink = 1.95f;

    private readonly uint _program;
    private readonly int _maskX,
        _maskY;

    public Shader(int textures, bool isMasked)
    {
        string ForEachSlot(string value) =>
            string.Concat(
                Enumerable.Range(1, Math.Max(0, textures - 1)).Select(i => $"if (slot == {i}) return {value.Replace("#", $"{i}")};\n")
            );
        _program = Load(
            VertexSource,
            (textures == Plain ? PlainFragmentSource : FragmentSource)
                .Replace("// SIZE", ForEachSlot("vec2(textureSize(pictures[#], 0))"))
                .Replace("// MASK", isMasked ? "result *= textureLod(mask, maskAt, 0).a;" : "")
                .Replace("// READ", ForEachSlot("textureLod(pictures[#], at, 0)"))
        );
        Rlgl.EnableShader(_program);
        for (int i = 0; i < textures; i++)
            SetSampler($"pictures[{i}]", i);
        SetSampler("mask", DrawCommand.MostTextures);
        (_maskX, _maskY) = (Find("maskX"), Find("maskY"));
    }

    /// <summary>Activates this program with the command's textures and mask.</summary>
    public void Use(in DrawCommand command)
    {
        Rlgl.EnableShader(_program);
        for (int i = 0; i < command.TextureCount; i++)
            Bind(i, (uint)command.Textures[i]);
        if (command.Mask == 0)
            return;
        Bind(DrawCommand.MostTextures, (uint)command.Mask);
        var matrix = command.MaskFromScreen;
        Vector3 x = new(matrix.M11, matrix.M21, matrix.M31),
            y = new(matrix.M12, matrix.M22, matrix.M32);
        Rlgl.SetUniform(_maskX, &x, (int)ShaderUniformDataType.Vec3, 1);
        Rlgl.SetUniform(_maskY, &y, (int)ShaderUniformDataType.Vec3, 1);
    }

    private static void Bind(int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
    }

    private void SetSampler(string name, int slot) => Rlgl.SetUniform(Find(name), &slot, (int)ShaderUniformDataType.Int, 1);

    private int Find(string name)
    {
        using var text = name.ToUtf8Buffer();
        return Rlgl.GetLocationUniform(_program, text.AsPointer());
    }

    private static uint Load(string corners, string pixels)
    {
        using Utf8Buffer cornersText = corners.ToUtf8Buffer(),
            pixelsText = pixels.ToUtf8Buffer();
        uint program = Rlgl.LoadShaderCode(cornersText.AsPointer(), pixelsText.AsPointer());
        return program != Rlgl.GetShaderIdDefault()
            ? program
            : throw new InvalidOperationException("The graphics card refused the shader.");
    }
}
