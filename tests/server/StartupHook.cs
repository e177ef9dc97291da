/// <summary>The runtime looks for this very name, outside any namespace, and calls it before the program's Main.</summary>
internal static class StartupHook
{
    public static void Initialize() => Tests.Server.ServerProcess.Run();
}
