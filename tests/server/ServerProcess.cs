using System.Diagnostics;
using LocalServer;

namespace Tests.Server;

/// <summary>A server in a process of its own, which can be killed.</summary>
internal static class ServerProcess
{
    private const string Folder = "SERVER_FOLDER";

    /// <summary>The first line that the process writes is the server's address.</summary>
    public static Process Start(string folder)
    {
        var tests = typeof(ServerProcess).Assembly.Location;
        return Process.Start(
            new ProcessStartInfo("dotnet", [tests])
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                Environment = { ["DOTNET_STARTUP_HOOKS"] = tests, [Folder] = folder },
            }
        )!;
    }

    public static void Run()
    {
        var options = new ServerOptions { DataFolder = Environment.GetEnvironmentVariable(Folder)!, Rules = new GameRules() };
        Console.WriteLine(GameServer.StartAsync(options).GetAwaiter().GetResult().Address);
        // Its input ends with the test run, also when a test fails before the kill.
        Console.In.ReadToEnd();
        Environment.Exit(0);
    }
}
