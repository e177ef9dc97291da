using GameEngine;
using Raylib_cs;

namespace Desktop;

/// <summary>Runs a game in a window until it ends.</summary>
internal static class Host
{
    public const string Title = "Lampwick Isle";

    /// <summary>A low rate is enough to keep timers running while the window is minimised.</summary>
    private const int MinimisedFrameRate = 15;
    private const int Failed = 1,
        Misused = 2;
    private const double MessageSeconds = 20;

    private const string IconPath = "Assets/Bundles/UI/UIView/Splash/Textures/Icon.png";

    /// <summary>Returns the program's exit code.</summary>
    public static int Run(string[] arguments, Action start)
    {
        if (arguments.Contains("--help"))
        {
            Notice.Show(Options.Help);
            return 0;
        }
        if (Options.Parse(arguments, out string invalid) is not { } options)
        {
            Notice.ShowError($"The game does not understand \"{invalid}\". Its options are:\n{Options.Help}");
            return Misused;
        }
        using var window = new GameWindow(Title, options.Size);
        if (Folders.Open(Title, out string problem) is not var (pack, userFolder))
        {
            Console.Error.WriteLine(problem);
            if (options.Screenshot == null)
                ShowMessage(problem);
            return Failed;
        }
        using var signals = new EndSignals();
        using var sound = new SoundDevice();
        using var loop = new GameLoop(
            new(new WindowGraphics(window, options.DrawsInSoftware), sound, new WindowInput(window), window, TimeProvider.System)
            {
                ContentFolder = Folders.Content,
                Pack = pack,
                UserFolder = userFolder,
            }
        );
        window.SetIcon(loop.Assets.Pack, IconPath);
        start();
        var pacer = new FramePacer();
        LostDisplay.Handle(() =>
        {
            window.IsLost = true;
            while (!loop.Application.HasQuit)
            {
                loop.Step(pacer.Next(MinimisedFrameRate));
                loop.Application.Terminate();
            }
        });
        var screenSaver = new ScreenSaver();
        Task? warmUp = null;
        while (!loop.Application.HasQuit)
        {
            if (signals.IsRaised)
                loop.Application.Terminate();
            if (loop.Application.HasQuit) // the quit was not vetoed, and the game has already shut down
                break;
            loop.Step(pacer.Next(loop.Application.IsMinimised ? MinimisedFrameRate : window.TargetFrameRate));
            if (window.KeepsScreenAwake && !loop.Application.IsMinimised)
                screenSaver.Postpone(loop.Clock.RealTime);
            if (options.Screenshot is { } file && loop.Clock.RealTime >= options.After)
                return Save(file) ? 0 : Failed;
            if (!loop.Application.IsMinimised)
                Raylib.SwapScreenBuffer();
            warmUp ??= WarmUp.Start(userFolder); // after the first picture, which it would delay
        }
        return 0;
    }

    /// <summary>Uses Raylib's built-in font and English, because the game's fonts and texts may be missing.</summary>
    private static void ShowMessage(string text)
    {
        const int margin = 20,
            size = 20;
        while (!Raylib.WindowShouldClose() && Raylib.GetTime() < MessageSeconds)
        {
            string lines = LineBreaks.Insert(text, line => Raylib.MeasureText(line, size) <= Raylib.GetScreenWidth() - 2 * margin);
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.DarkBlue);
            Raylib.DrawText(lines, margin, margin, size, Raylib_cs.Color.White);
            Raylib.EndDrawing();
        }
    }

    private static bool Save(string file)
    {
        var picture = Raylib.LoadImageFromScreen();
        bool isSaved = Raylib.ExportImage(picture, file);
        Raylib.UnloadImage(picture);
        if (!isSaved)
            Console.Error.WriteLine($"The picture could not be saved as \"{file}\".");
        return isSaved;
    }
}
