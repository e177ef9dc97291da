using Game.Common;
using Xunit.Sdk;

namespace Tests.Players.Monkey;

/// <summary>A short stretch of random play from a saved state. The seed decides everything, so it repeats a failure.</summary>
internal sealed class Episode(int seed)
{
    /// <summary>Actions in a whole episode.</summary>
    public const int Length = 500;

    private const string NewPlayer = "new player";

    /// <summary>Consecutive seeds take them in turn.</summary>
    public static readonly string[] Stages = [NewPlayer, .. SavedGame.Stages];

    private readonly Random _random = new(seed);

    /// <summary>The game's log with the actions in between.</summary>
    private readonly StringWriter _log = new();

    public int Seed => seed;
    public string Name => $"monkey-{seed}";
    public string Stage => Stages[(int)((uint)seed % Stages.Length)];
    public int ActionCount { get; private set; }

    /// <summary>A line for each action, with the windows that were open after it.</summary>
    public List<string> Journal { get; } = [];

    /// <summary>The windows that were shown and the popups that were touched.</summary>
    public HashSet<string> Windows { get; } = [];

    /// <summary>Null when all went well, else what failed.</summary>
    public string? Play(int actions)
    {
        var options = GameOptions.Everything with
        {
            From = Stage == NewPlayer ? null : SavedGame.Stage(Stage),
            Seed = seed,
            Language = _random.Pick(Enum.GetValues<LanguageType>()),
            Saved = _random.Chance(.5) ? Given.TipsDone : null, // opens the whole tea shop
            AsksPlayer = _random.Chance(.5),
        };
        var (output, errors) = (Console.Out, Console.Error);
        Console.SetOut(TextWriter.Synchronized(_log));
        Console.SetError(Console.Out);
        try
        {
            using var game = new WholeGame(options, Name);
            Play(game, actions);
            return null;
        }
        catch (Exception failure)
        {
            string folder = Directory.CreateDirectory(Path.Combine(BuiltContent.Folder, "../pictures/failed")).FullName;
            File.WriteAllText(Path.Combine(folder, Name + ".log"), _log.ToString());
            return failure is XunitException ? failure.Message : failure.ToString();
        }
        finally
        {
            Console.SetOut(output);
            Console.SetError(errors);
        }
    }

    private void Play(WholeGame game, int actions)
    {
        var invariants = new Invariants(game);
        var mishaps = new Misfortunes(game, _random, invariants);
        var windfalls = new Windfalls(game, _random);
        var gestures = new Gestures(game, _random, new(game, _random), Windows, ChangeWorld);
        var wayBack = new WayBack(game, _random, Note);
        game.FrameLength = .1f; // the longest that the desktop lets a frame be
        if (_random.Chance(.5))
            game.World.Time.Advance(TimeSpan.FromDays(_random.Between(0, 20))); // to any day of the festivals' round
        game.Options = game.Options with { PressesPlay = false, RunFrame = new FairTrade(game).RunFrame };

        while (ActionCount < actions)
        {
            ActionCount++;
            Note(
                _random.NextDouble() switch
                {
                    _ when game.HasQuit => mishaps.StartAgain(),
                    < .01 => Rest(),
                    < .045 => mishaps.Strike(),
                    < .1 when game.IsAnswerLate => mishaps.Close(),
                    < .08 when windfalls.IsPossible => windfalls.Grant(),
                    _ => gestures.Make(),
                }
            );
        }
        Note(Rest());
        invariants.CheckSaving();
        invariants.CheckOrders();
        invariants.CheckAlways();

        string ChangeWorld() => game.Board != null && _random.Chance(.2) ? windfalls.Exp() : mishaps.PassTime();

        string Rest()
        {
            Note(mishaps.Calm());
            while (!wayBack.Walk())
                Note(mishaps.StartAgain());
            invariants.CheckAtRest();
            return "is back on the board";
        }

        void Note(string action)
        {
            var windows = game.HasQuit ? [] : game.Windows;
            Windows.UnionWith(windows);
            Journal.Add($"  {ActionCount} {game.World.Time.Now:dd HH:mm:ss.ff} {action} [{string.Join(' ', windows)}]");
            Console.WriteLine(Journal[^1]);
            invariants.CheckAlways();
        }
    }
}
