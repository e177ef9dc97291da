using Tests.Players.Journey;
using Tests.Server;

// The runs that are too long for "dotnet test". See docs/testing.md.
switch (args)
{
    case ["server", var folder]:
        await ServerProcess.Run(folder);
        return 0;
    case ["journey", .. var options]:
        return JourneyCommand.Run(options);
    default:
        Console.Error.WriteLine(
            """
            dotnet run --project tests -- COMMAND
              journey [SEED] [--from FILE] [--save FOLDER] [--days N] [--verbose]
                               plays the game to its end
              server FOLDER    runs a local server on this data folder until the input ends
            """
        );
        return 2;
}
