using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Messages for a player whose game does not start. The published game for Windows has no console, so there they open a box.</summary>
internal static partial class Notice
{
    public static void Show(string text) => Show(text, Console.Out, boxIcon: 0x40);

    public static void ShowError(string text) => Show(text, Console.Error, boxIcon: 0x10);

    private static void Show(string text, TextWriter console, uint boxIcon)
    {
        console.WriteLine(text);
        if (OperatingSystem.IsWindows() && GetConsoleWindow() == 0)
            MessageBox(0, text, Host.Title, boxIcon);
    }

    [LibraryImport("kernel32")]
    private static partial nint GetConsoleWindow();

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint window, string text, string title, uint kind);
}
