using System.ComponentModel;
using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using GameEngine;
using Raylib_cs;

namespace Desktop;

/// <summary>The window on the desktop.</summary>
internal sealed unsafe class GameWindow : IWindow, IDisposable
{
    public GameWindow(string title, int width, int height)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&EndWithoutScreen);
        // A minimised game goes on: timers run, and the player's state is saved.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.HighDpiWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(ScreenSize.Width / 4, ScreenSize.Height / 4);
    }

    public int TargetFrameRate { get; set; } = 60;

    public bool FullScreen
    {
        get => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        set
        {
            if (value != FullScreen)
                Raylib.ToggleBorderlessWindowed();
        }
    }

    public string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    public ScreenArea Area => ScreenArea.In(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    /// <summary>In units of the logical screen.</summary>
    public Vector2 MousePosition
    {
        get
        {
            // The mouse counts in the units of the desktop, of which a dense display has several pixels each.
            var density = new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
            return Area.ToUnits(Raylib.GetMousePosition() * density);
        }
    }

    public void OpenLink(string address)
    {
        try
        {
            Process.Start(new ProcessStartInfo(address) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            EngineLog.Warning($"The browser did not open: {error.Message}");
        }
    }

    public void Dispose() => Raylib.CloseWindow();

    /// <summary>Raylib would go on after a failed start and crash, so the program ends inside its message.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void EndWithoutScreen(int level, sbyte* format, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)format, (nint)arguments);
        // "Not available" in the words of GLFW: the interface, its version, the pixel format, the platform.
        string[] fatal = ["Error: 65542", "Error: 65543", "Error: 65545", "Error: 65550", "Failed to initialize"];
        if (!fatal.Any(message.Contains))
            return;
        Console.Error.WriteLine($"The game needs a screen with OpenGL 3.3: start it from a desktop session, or with \"xvfb-run -a\" on a machine without a screen. ({message})");
        Environment.Exit(1);
    }
}
