using System.Reflection;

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

    /// <summary>Where this desktop keeps what programs store for a user.</summary>
    public static string UserData(string title) =>
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
            title
        );
}
