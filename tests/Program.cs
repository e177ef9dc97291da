/*
 * Chooses a tool by the first argument and passes the remaining ones on to it. The patterns also
 * check the number of arguments: "server" takes exactly one folder, "graphics" and "compression"
 * take nothing more, and "picture" needs a file before its options. Anything else, including an
 * empty command line, prints the usage. The returned number is the exit code of the process.
 */
using Tests.Benchmarks;
using Tests.Players.Journey;
using Tests.Players.Monkey;
using Tests.Server;

// The runs that are too long for "dotnet test". See docs/testing.md.
switch (args)
{
    case ["server", var folder]:
        await ServerProcess.Run(folder);
        return 0;
    // The slice may be empty, so "journey" alone also matches and runs with no options.
    case ["journey", .. var options]:
        return JourneyCommand.Run(options);
    case ["speed", .. var parts]:
        Speed.Print(parts);
        return 0;
    case ["picture", var file, .. var options]:
        Picture.Save(file, options);
        return 0;
    case ["graphics"]:
        return TwoGraphics.Compare();
    case ["compression"]:
        BlockCompression.Print();
        return 0;
    case ["monkey", .. var numbers]:
        return MonkeyRun.Run(numbers);
    case ["windows", .. var rest]:
        return Tests.Windows.Catalogue.SavePictures(rest);
    default:
        // The usage goes to the error stream, which keeps it out of redirected output.
        Console.Error.WriteLine(
            """
            dotnet run --project tests -- COMMAND
              journey [SEED] [--from FILE] [--save FOLDER | --stages] [--days N] [--verbose] [--log]
                               plays the game to its end
              monkey [SEED] [ACTIONS]
                               plays at random while everything goes wrong
              server FOLDER    runs a local server on this data folder until the input ends
              speed [first | drawing | full | windows [LANGUAGE] | journey DAYS]
                               prints how fast the game is; see docs/architecture.md
              picture FILE     saves a picture of an island; see docs/islands.md
              graphics         compares the pictures that a graphics card and a software renderer are told to draw
              compression      prints time and memory of block compression
              windows [LANGUAGES] [FILTERS]
                               writes a picture of every window to artifacts/pictures/windows/
            """
        );
        // Tells a wrong command line apart from the 0 of a finished run.
        return 2;
}
