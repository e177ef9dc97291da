using System.Reflection;
using GameEngine;

namespace Desktop;

internal static class Folders
{
    /// <summary>The built content: a build in the checkout is told where that lies, a published game has it beside the program.</summary>
    public static string Content { get; } =
        Assembly
            .GetExecutingAssembly()
            .GetCustomAttributes<AssemblyMetadataAttribute>()
            .FirstOrDefault(data => data.Key == "BuiltContent")
            ?.Value
        ?? Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>The checked content and the user's data folder; null, and what to tell the player, when one of them cannot be had.</summary>
    public static (ContentPack Pack, string UserFolder)? Open(string title, out string problem)
    {
        problem = "The game's content is missing or damaged. Please install or build the game again.";
        try
        {
            var pack = ContentPack.OpenChecked(Content);
            problem = "The game cannot make its data folder. Is the disk full or read-only?";
            var home = Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            );
            return (pack, MakePrivate(Path.Combine(home, title)));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            problem += $"\n\n{error.Message}";
            return null;
        }
    }

    /// <summary>Other users of the computer can neither read the island nor lock the server's folder.</summary>
    public static string MakePrivate(string folder)
    {
        Directory.CreateDirectory(folder);
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        return folder;
    }
}
