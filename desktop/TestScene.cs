/*
 * Show builds a canvas with a camera and fills it through AddImage, which makes one child object
 * with an Image for each picture. MakeDisc computes the one round sprite that most pictures and a
 * mask share. After that only FollowMouse does any work, moving its own picture at each update.
 */
using System.Numerics;
using GameEngine;

namespace Desktop;

/// <summary>Something to look at until the game moves in: pictures in all looks, a mask, soft edges, and a disc that follows the mouse.</summary>
internal static class TestScene
{
    /// <summary>
    /// Needs a current GameLoop with its graphics service, because MakeDisc creates a texture
    /// there.
    /// </summary>
    public static void Show()
    {
        var screen = new SceneObject("Screen", rect: true);
        screen.Rect!.SizeDelta = new(ScreenSize.Width, ScreenSize.Height);
        // The canvas is laid out in screen units; at 100 units per world unit, for example, the
        // scale would be .01.
        screen.Transform.LocalScale = new(1 / ScreenSize.UnitsPerWorldUnit);
        var canvas = screen.AddComponent<Canvas>();
        canvas.Camera = new SceneObject("Camera").AddComponent<Camera>();

        AddImage(screen, "Sea", Vector2.Zero, new(ScreenSize.Width, ScreenSize.Height), null, new(.18f, .55f, .75f));
        var disc = MakeDisc();
        (float, float, float)[] looks = [(1, 1, 1), (0, 1.1f, 1.25f), (0, .95f, 1.68f), (.2f, 1, 1)];
        for (int i = 0; i < looks.Length; i++)
        {
            // The four centres lie at x = -300, -100, 100 and 300, which leaves 40 units between
            // pictures of 160.
            var image = AddImage(screen, "Look", new(i * 200 - 300, 200), new(160, 160), disc, Color.White);
            (float saturation, float brightness, float contrast) = looks[i];
            image.Material = new() { Saturation = saturation, Brightness = brightness, Contrast = contrast };
        }
        var round = AddImage(screen, "Round", new(-300, -100), new(200, 200), null, new(.9f, .3f, .2f));
        round.Object.AddComponent<Mask>().Shape = disc;
        // As large as its parent but shifted by 40, so a part lies outside the mask and must be
        // cut.
        AddImage(round.Object, "Cut", new(40, 40), new(200, 200), null, new(1, .9f, .3f));
        // A clear colour keeps the parent itself invisible, so only the masked child shows.
        var soft = AddImage(screen, "Soft", new(0, -100), new(200, 200), null, Color.Clear);
        soft.Object.AddComponent<Mask>().Soft = new(30, 60);
        AddImage(soft.Object, "Cut", Vector2.Zero, new(300, 300), disc, Color.White).Transform.LocalRotation = 30;
        AddImage(screen, "Clear", new(300, -100), new(200, 200), disc, new(1, 1, 1, .5f));
        AddImage(screen, "Mouse", Vector2.Zero, new(60, 60), disc, new(1, .5f, 1)).Object.AddComponent<FollowMouse>();
    }

    private static Image AddImage(SceneObject parent, string name, Vector2 at, Vector2 size, Sprite? sprite, Color color)
    {
        var made = new SceneObject(name, parent.Transform, rect: true);
        (made.Rect!.AnchoredPosition, made.Rect.SizeDelta) = (at, size);
        var image = made.AddComponent<Image>();
        (image.Sprite, image.Color) = (sprite, color);
        return image;
    }

    private static Sprite MakeDisc()
    {
        const int size = 128;
        byte[] pixels = new byte[size * size * 4];
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                // Pixel centres run from 0 to 127, so the middle is 63.5. A pixel at distance 63.5
                // gets alpha .5, which smooths the rim; a corner, at about 89.8, is clamped to 0.
                float alpha = Math.Clamp(size / 2f - new Vector2(x - 63.5f, y - 63.5f).Length(), 0, 1);
                // The colours are multiplied by alpha, as premultiplied blending expects.
                var pixel = pixels.AsSpan((y * size + x) * 4, 4);
                (pixel[0], pixel[1], pixel[2], pixel[3]) = ((byte)(x * 2 * alpha), (byte)(180 * alpha), (byte)((255 - y * 2) * alpha), (byte)(255 * alpha));
            }
        var texture = new Texture(GameLoop.Current.Services.Graphics, size, size);
        texture.Update(0, 0, size, size, pixels);
        return new() { Texture = texture, Uv = new(0, 0, 1, 1), Size = new(size, size) };
    }

    private sealed class FollowMouse : Component, IUpdated
    {
        /// <summary>
        /// Subtracting half the screen moves the origin from a corner to the centre: a mouse at
        /// half the width and height gives (0, 0).
        /// </summary>
        public void Update() => Object.Rect!.AnchoredPosition = GameLoop.Current.Input.Position - new Vector2(ScreenSize.Width, ScreenSize.Height) / 2;
    }
}
