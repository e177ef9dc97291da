using Clientproto;
using Game.Network;
using Hotfix.Game.Modules;
using LocalServer;
using Platform;

namespace Tests.Players.Monkey;

/// <summary>What happens to the monkey from outside: a bad server, a clock that jumps, a store that fails, the end of the program.</summary>
internal sealed class Misfortunes(WholeGame game, Random random, Invariants invariants)
{
    /// <summary>The error lines with which the game rightly reports a request that failed.</summary>
    private static readonly string[] _failedRequests =
    [
        "Player data upload failed, uid",
        "Enter Scene Field",
        "Create order failed",
        "Upload paid order failed",
        "Upload action records failed",
    ];

    /// <summary>Since the last start. An episode begins by jumping to any day.</summary>
    private bool _hasClockJumped = true;

    /// <summary>Brings one about and tells which.</summary>
    public string Strike() =>
        random.NextDouble() switch
        {
            < .3 when game.Mishaps != null => Calm(),
            < .2 => SpoilServer(),
            < .45 when game.Mishaps != null => Calm(),
            < .62 => JumpClock(),
            < .74 => ChangeStore(),
            < .82 => LookAway(),
            < .9 => Idle(),
            < .97 => Close(),
            _ => "is killed and " + StartAgain(),
        };

    public string Calm()
    {
        game.Mishaps = null;
        return "the server is well";
    }

    /// <summary>Kills the program if it still runs, and starts it up to the title screen.</summary>
    public string StartAgain()
    {
        var away = random.Pick(TimeSpan.Zero, TimeSpan.Zero, TimeSpan.FromMinutes(5), TimeSpan.FromHours(9), TimeSpan.FromDays(3));
        _hasClockJumped = false;
        game.Kill();
        game.Restart(away);
        invariants.ExpectAcceptedState();
        return $"starts again after {away}";
    }

    private string SpoilServer()
    {
        Array.ForEach(_failedRequests, game.ExpectError);
        var (name, mishap) = random.NextDouble() switch
        {
            < .55 when random.Pick(.2, .5, 1, 3, 8) is var seconds => (
                $"answers after {seconds} s",
                new Mishap { Delay = TimeSpan.FromSeconds(seconds) }
            ),
            < .7 => ("does not answer", new() { Delay = Timeout.InfiniteTimeSpan }),
            < .85 => ("refuses", new() { Code = WholeGame.Refused }),
            < .97 => ("answers nonsense", new() { Body = "<html>"u8.ToArray() }),
            _ => ("has lost the session", new Mishap { Code = ServerReturnCode.SessionError }),
        };
        bool takesUploads = random.Chance(.3);
        game.Mishaps = command => takesUploads && command == ID.SetData ? null : mishap;
        return $"the server {name}{(takesUploads ? ", but takes uploads" : "")}";
    }

    /// <summary>The computer wakes from sleep or its clock is set: no frame passes.</summary>
    private string JumpClock()
    {
        _hasClockJumped = true;
        var jump = TimeSpan.FromMinutes(random.Pick(.5, 2, 2, 10, 10, 60, 60, 6 * 60, 24 * 60, 4 * 24 * 60, -1, -60, -25 * 60));
        game.World.Time.Advance(jump);
        return $"the clock jumps by {jump}";
    }

    private string ChangeStore()
    {
        game.Choice.Purchase = random.Pick(Enum.GetValues<PurchaseChoice>());
        game.Choice.Video = random.Pick(Enum.GetValues<VideoChoice>());
        return $"the store will {game.Choice.Purchase}, videos {game.Choice.Video}";
    }

    private string LookAway()
    {
        var input = game.World.Input;
        bool minimises = random.Chance(.5);
        input.Focus(false);
        if (minimises)
            input.Minimise();
        game.Seconds(.2);
        input.Restore();
        input.Focus(true);
        game.Step();
        return minimises ? "minimises the window" : "looks away";
    }

    private string Idle()
    {
        double seconds = random.Pick(2, 3, 6);
        game.Seconds(seconds);
        return $"waits {seconds}";
    }

    /// <summary>
    /// Closes the window, also while answers are late. When the program ends, it has saved all that it held, unless a lesson runs: that is
    /// saved as a whole or not at all. After a jump of the clock, some of what a new day renews waits for the next start.
    /// </summary>
    private string Close()
    {
        bool isServerWell = game.Mishaps == null;
        if (isServerWell)
            game.Mishaps = _ => new() { Delay = TimeSpan.FromSeconds(random.NextDouble() * 2) };
        bool isChecked = isServerWell && !_hasClockJumped && game.Board != null && !game.Module<GuideModule>().IsGuiding();
        RestartCheck? check = null;
        game.World.Input.AskToClose();
        for (int frame = 0; frame < 50 && !game.HasQuit; frame++)
        {
            if (isChecked)
                check = new(game);
            game.Step();
        }
        if (isServerWell)
            game.Mishaps = null;
        if (!game.HasQuit || check == null)
            return "closes the window";
        check.StartAgain(TimeSpan.Zero);
        return "closes the window and starts again";
    }
}
