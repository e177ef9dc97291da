using System.Diagnostics;
using LocalServer;

namespace Tests.Server;

/// <summary>A server in a process of its own, which can be killed.</summary>
internal static class ServerProcess
{
    /// <summary>The first line that the process writes is the server's address.</summary>
    public static Process Start(string folder) =>
        Process.Start(
            new ProcessStartInfo("dotnet", [typeof(ServerProcess).Assembly.Location, "server", folder])
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
            }
        )!;

    public static async Task Run(string folder)
    {
        await using var server = await GameServer.StartAsync(new() { DataFolder = folder, Rules = new GameRules() });
        Console.WriteLine(server.Address);
        // The input ends with the test run, also when a test fails before the kill.
        await Console.In.ReadToEndAsync();
    }
}
