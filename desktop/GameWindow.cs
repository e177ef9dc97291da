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
    /// <summary>Without a size it is as large as the logical screen, or smaller on a small display.</summary>
    public GameWindow(string title, (int Width, int Height)? size = null)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Info);
        Raylib.SetTraceLogCallback(&OnStartMessage);
        // The loop keeps running while the window is minimised, so that timers run and the state is saved.
        Raylib.SetConfigFlags(
            ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.HighDpiWindow | ConfigFlags.AlwaysRunWindow
        );
        Raylib.InitWindow(size?.Width ?? ScreenSize.Width, size?.Height ?? ScreenSize.Height, title);
        Raylib.SetTraceLogCallback(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetMouseScale(1, 1); // otherwise Raylib keeps scaling the mouse by the window's initial size
        Raylib.SetWindowMinSize(ScreenSize.Width / 4, ScreenSize.Height / 4);
        if (size is null)
            FitDisplay();
    }

    /// <summary>True when OpenGL is rendered by the CPU, as in a virtual machine.</summary>
    public static bool DrawsInSoftware { get; private set; }

    /// <summary>When true, the X server has ended; no call may reach it any more.</summary>
    public bool IsLost { get; set; }

    public int TargetFrameRate { get; set; } = 60;
    public bool KeepsScreenAwake { get; set; }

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

    /// <summary>The mouse position on the logical screen. On macOS Raylib reports points instead of pixels.</summary>
    public Vector2 MousePosition =>
        Area.ToUnits(Raylib.GetMousePosition() * (OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI() : Vector2.One));

    /// <summary>Sets the icon of the task bar and title bar. If the sprite is missing, the system's icon stays.</summary>
    public void SetIcon(ContentPack pack, string path)
    {
        if (!pack.TryGetSprite(path, out var sprite))
            return;
        var page = pack.Pages[sprite.Page];
        byte[] stripe = new byte[page.Bytes(0)];
        byte[] pixels = new byte[sprite.Width * sprite.Height * 4];
        for (int y = 0; y < sprite.Height; y++)
        {
            var (number, row) = Math.DivRem(sprite.Y + y, PageRecord.StripeRows);
            if (y == 0 || row == 0)
                pack.ReadStripe(sprite.Page, number, stripe);
            stripe.AsSpan((row * page.Width + sprite.X) * 4, sprite.Width * 4).CopyTo(pixels.AsSpan(y * sprite.Width * 4));
        }
        fixed (byte* data = pixels)
            Raylib.SetWindowIcon(
                new()
                {
                    Data = data,
                    Width = sprite.Width,
                    Height = sprite.Height,
                    Mipmaps = 1,
                    Format = PixelFormat.UncompressedR8G8B8A8,
                }
            );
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

    private static void FitDisplay()
    {
        int display = Raylib.GetCurrentMonitor(),
            width = Raylib.GetMonitorWidth(display),
            height = Raylib.GetMonitorHeight(display);
        var room = ScreenArea.In(width * 9 / 10, height * 9 / 10);
        if (room.Width <= 0 || room.Width >= Raylib.GetRenderWidth())
            return;
        Raylib.SetWindowSize(room.Width, room.Height);
        var corner = Raylib.GetMonitorPosition(display);
        Raylib.SetWindowPosition((int)corner.X + (width - room.Width) / 2, (int)corner.Y + (height - room.Height) / 2);
    }

    /// <summary>
    /// Reads Raylib's start-up log, the only place that names the renderer. After a fatal message Raylib would crash, so the program exits
    /// here.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnStartMessage(int level, sbyte* format, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)format, (nint)arguments);
        string[] software = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render", "Software"];
        if (message.Contains("Renderer:"))
            DrawsInSoftware = software.Any(message.Contains);
        // GLFW's "unavailable" errors for the API, its version, the pixel format and the platform, and what else fails in OpenGL.
        string[] fatal =
        [
            "Error: 65542",
            "Error: 65543",
            "Error: 65545",
            "Error: 65550",
            "Error: 65544 Description: WGL",
            "Error: 65544 Description: GLX",
            "Error: 65544 Description: EGL",
            "Error: 65544 Description: NSGL",
            "Failed to initialize",
        ];
        if (!fatal.Any(message.Contains))
            return;
        string advice = OperatingSystem.IsLinux()
            ? "start it from a desktop session, or with \"xvfb-run -a\" on a machine without a screen"
            : "please install the latest driver of the graphics card";
        Notice.ShowError($"The game needs a screen with OpenGL 3.3: {advice}. ({message})");
        Environment.Exit(1);
    }
}
