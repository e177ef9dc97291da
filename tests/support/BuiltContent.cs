using System.Reflection;

namespace Tests;

/// <summary>Where the content build of this checkout wrote to.</summary>
public static class BuiltContent
{
    public static string Folder { get; } =
        typeof(BuiltContent).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == "BuiltContent").Value!;
}
