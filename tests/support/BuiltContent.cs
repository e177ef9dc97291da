using System.Reflection;

namespace Tests;

/// <summary>The folder of this checkout's built content.</summary>
public static class BuiltContent
{
    public static string Folder { get; } =
        typeof(BuiltContent).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == "BuiltContent").Value!;
}
