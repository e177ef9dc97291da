using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using GameEngine;

namespace Desktop;

/// <summary>Keeps the display awake by periodically resetting the system's idle timer, so nothing has to be restored at exit.</summary>
internal sealed partial class ScreenSaver
{
    /// <summary>Seconds between resets. No system has an idle time-out below one minute.</summary>
    private const int Interval = 30;
    private const uint DisplayRequired = 2;
    private const string X11 = "libX11.so.6";

    private double _next = Interval;

    public void Postpone(double now)
    {
        if (now < _next)
            return;
        _next = now + Interval;
        try
        {
            if (OperatingSystem.IsWindows())
                SetThreadExecutionState(DisplayRequired);
            else if (OperatingSystem.IsMacOS())
                Process.Start("/usr/bin/caffeinate", $"-d -t {2 * Interval}").Dispose();
            else if (XOpenDisplay(0) is not 0 and var display)
            {
                XResetScreenSaver(display);
                XCloseDisplay(display);
            }
        }
        catch (Exception error) when (error is DllNotFoundException or Win32Exception)
        {
            _next = double.PositiveInfinity;
            EngineLog.Warning($"The display cannot be kept awake: {error.Message}");
        }
    }

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint flags);

    [LibraryImport(X11)]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport(X11)]
    private static partial int XResetScreenSaver(nint display);

    [LibraryImport(X11)]
    private static partial int XCloseDisplay(nint display);
}
