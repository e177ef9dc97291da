using Tests.Server;

// The runs that are too long for "dotnet test". See docs/testing.md.
switch (args)
{
    case ["server", var folder]:
        await ServerProcess.Run(folder);
        return 0;
    default:
        Console.Error.WriteLine(
            """
            dotnet run --project tests -- COMMAND
              server FOLDER    runs a local server on this data folder until the input ends
            """
        );
        return 2;
}
