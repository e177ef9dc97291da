using Desktop;
using GameEngine;
using Raylib_cs;

namespace Tests.Benchmarks;

/// <summary>
/// Draws the same frames in the real window in both ways, as for a graphics card and as for a software renderer, and compares them. So a
/// machine without a graphics card also checks what players with one see. The pictures are in artifacts/pictures/graphics/.
/// </summary>
internal static unsafe class TwoGraphics
{
    /// <summary>The largest difference of a colour channel that counts as rounding.</summary>
    private const int Rounding = 3;

    /// <summary>Returns 1 if a picture differs.</summary>
    public static int Compare()
    {
        var output = Console.Out;
        Console.SetOut(TextWriter.Null); // the game's log
        string folder = Directory.CreateDirectory(Path.Combine(BuiltContent.Folder, "../pictures/graphics")).FullName;
        using var window = new GameWindow("Graphics", (ScreenSize.Width, ScreenSize.Height));
        WindowGraphics software = new(window, drawsInSoftware: true),
            card = new(window, drawsInSoftware: false);
        var graphics = new MeasuredGraphics(software);
        using var game = new WholeGame(
            GameOptions.Everything with
            {
                From = SavedGame.Stage("end"),
                Graphics = () => graphics,
                RunFrame = new PacedFrames().Run,
            }
        );
        bool isEqual = Check("main island");
        game.Given.WindowsClosed(); // new content may have something to tell
        game.Tap("ButtonCollection");
        isEqual &= Check("album");
        game.Given.WindowsClosed();
        game.Given.OnMurmurIsle();
        isEqual &= Check("Murmur Isle");
        return isEqual ? 0 : 1;

        bool Check(string name)
        {
            game.Seconds(3);
            byte[] first = Draw(software, $"{name}, software"),
                second = Draw(card, $"{name}, card");
            int different = first.Zip(second).Count(channel => Math.Abs(channel.First - channel.Second) > Rounding);
            output.WriteLine($"{name}: {different} of {first.Length} colour values differ");
            return different == 0;
        }

        byte[] Draw(WindowGraphics way, string file)
        {
            way.Draw(graphics.LastFrame);
            var picture = Raylib.LoadImageFromScreen();
            Raylib.ExportImage(picture, Path.Combine(folder, file + ".png"));
            byte[] pixels = new ReadOnlySpan<byte>(picture.Data, picture.Width * picture.Height * 4).ToArray();
            Raylib.UnloadImage(picture);
            return pixels;
        }
    }
}
