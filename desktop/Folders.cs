using System.Reflection;
using GameEngine;

namespace Desktop;

internal static class Folders
{
    /// <summary>The folder of the built content: set by the build in a checkout, beside the program in a published game.</summary>
    public static string Content { get; } =
        Assembly
            .GetExecutingAssembly()
            .GetCustomAttributes<AssemblyMetadataAttribute>()
            .FirstOrDefault(data => data.Key == "BuiltContent")
            ?.Value
        ?? Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Opens the verified content and the user's data folder. On failure it returns null and a message for the player.</summary>
    public static (ContentPack Pack, string UserFolder)? Open(string title, out string problem)
    {
        problem = "The game's content is missing or damaged. Please install or build the game again.";
        try
        {
            var pack = ContentPack.OpenChecked(Content);
            problem = "The game cannot make its data folder. Is the disk full or read-only?";
            string home = Environment.GetFolderPath(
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

    /// <summary>Creates a folder that other users of the computer can neither read nor lock.</summary>
    public static string MakePrivate(string folder)
    {
        Directory.CreateDirectory(folder);
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        return folder;
    }
}
