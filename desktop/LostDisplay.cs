using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Lets the game save when the X server ends. Xlib calls this handler from whatever call noticed it, and ends the program when it returns.
/// </summary>
internal static unsafe partial class LostDisplay
{
    private static Action? _save;

    public static void Handle(Action save)
    {
        _save = save;
        if (OperatingSystem.IsLinux())
            XSetIOErrorHandler(&OnLost);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnLost(nint display)
    {
        Console.Error.WriteLine("The display is gone; the game saves and ends.");
        _save?.Invoke();
        Environment.Exit(1);
        return 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
}
