using System.Reflection;
using GameEngine;

namespace Desktop;

internal static class Folders
{
    /// <summary>What the content build wrote: beside the program when it was published, else where the build left it.</summary>
    public static string Content { get; } =
        Path.Combine(AppContext.BaseDirectory, "content") is var beside && Directory.Exists(beside) ? beside : BuiltContent;

    private static string BuiltContent =>
        Assembly
            .GetExecutingAssembly()
            .GetCustomAttributes<AssemblyMetadataAttribute>()
            .First(data => data.Key == nameof(BuiltContent))
            .Value!;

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
