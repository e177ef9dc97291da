using GameEngine;
using Raylib_cs;

namespace Desktop;

/// <summary>Runs a game in a window until it ends.</summary>
internal static class Host
{
    /// <summary>Timers go on while nobody sees the window, but nothing has to be smooth.</summary>
    private const int MinimisedFrameRate = 15;

    public static int Run(string title, string[] arguments, Action start)
    {
        if (Options.Parse(arguments) is not { } options)
        {
            Console.Error.WriteLine(Options.Help);
            return 2;
        }
        using var window = new GameWindow(title, options.Size);
        using var sound = new SoundDevice();
        using var loop = new GameLoop(
            new(new WindowGraphics(window), sound, new WindowInput(window), window, TimeProvider.System)
            {
                ContentFolder = File.Exists(Path.Combine(Folders.Content, "assets.pack")) ? Folders.Content : "",
                UserFolder = Folders.UserData(title),
            }
        );
        start();
        var pacer = new FramePacer();
        while (!loop.Application.HasQuit)
        {
            loop.Step(pacer.Next(loop.Application.IsMinimised ? MinimisedFrameRate : window.TargetFrameRate));
            if (options.Screenshot is { } file && loop.Clock.RealTime >= options.After)
            {
                Save(file);
                break;
            }
            Raylib.SwapScreenBuffer();
        }
        return 0;
    }

    private static void Save(string file)
    {
        var picture = Raylib.LoadImageFromScreen();
        if (!Raylib.ExportImage(picture, file))
            Console.Error.WriteLine($"The picture could not be saved as \"{file}\".");
        Raylib.UnloadImage(picture);
    }
}
