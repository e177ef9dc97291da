using Clientproto;
using Game.Network;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Dialogs;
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

    /// <summary>Since the last start, or a change is due. An episode begins by jumping to any day.</summary>
    private bool _hasClockJumped = true;

    /// <summary>When the day or festival changes that the clock last jumped to.</summary>
    private long _change;

    /// <summary>The server may be slow, but answers within two seconds.</summary>
    private bool _isServerReliable = true;

    /// <summary>Brings one about and tells which.</summary>
    public string Strike() =>
        random.NextDouble() switch
        {
            < .3 when game.Mishaps != null => Calm(),
            < .2 => SpoilServer(),
            < .45 when game.Mishaps != null => Calm(),
            < .56 => JumpClock(),
            < .65 when game.Board != null => AwaitChange(),
            < .74 => ChangeStore(),
            < .82 => LookAway(),
            < .9 => Idle(),
            < .97 => Close(),
            _ => "is killed and " + StartAgain(),
        };

    /// <summary>Time passes, and often a day or festival begins or ends.</summary>
    public string PassTime() =>
        random.NextDouble() switch
        {
            < .3 => JumpTo(NextCurrencyChange()),
            < .6 when game.Board != null => AwaitChange(),
            _ => JumpClock(),
        };

    public string Calm()
    {
        game.Mishaps = null;
        _isServerReliable = true;
        return "the server is well";
    }

    /// <summary>Kills the program if it still runs, and starts it up to the title screen.</summary>
    public string StartAgain()
    {
        var away = random.Pick(TimeSpan.Zero, TimeSpan.Zero, TimeSpan.FromMinutes(5), TimeSpan.FromHours(9), TimeSpan.FromDays(3));
        _hasClockJumped = _change >= game.World.Time.Now.ToUnixTimeSeconds() + away.TotalSeconds;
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
            < .55 when random.Pick(.3, 1, 1.5, 3, 8) is var seconds => (
                $"answers after {seconds} s",
                new Mishap { Delay = TimeSpan.FromSeconds(seconds) }
            ),
            < .7 => ("does not answer", new() { Delay = Timeout.InfiniteTimeSpan }),
            < .85 => ("refuses", new() { Code = WholeGame.Refused }),
            < .97 => ("answers nonsense", new() { Body = "<html>"u8.ToArray() }),
            _ => ("has lost the session", new Mishap { Code = ServerReturnCode.SessionError }),
        };
        bool takesUploads = random.Chance(.3);
        _isServerReliable = mishap.Delay > TimeSpan.Zero && mishap.Delay < TimeSpan.FromSeconds(2);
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

    /// <summary>Lets a day begin, or a festival begin or end, in the middle of the next actions.</summary>
    private string AwaitChange()
    {
        long now = ServerClock.Now;
        long playersDay = now - now % DateTimeUtils.SecondsInDay;
        long[] days = [now + ServerClock.SecondsToNextDay, playersDay + DateTimeUtils.SecondsInDay];
        long[] festivals = game.Module<ActivityModule>()
            .ActDic.Values.SelectMany(festival => (long[])[festival.PreviewTime, festival.OpenTime, festival.CloseTime])
            .Where(time => time > now && time < now + 30 * DateTimeUtils.SecondsInDay)
            .ToArray();
        bool isAtFestival =
            SceneDef.IsActivityScene(game.Island.CurrentSceneId) || game.Windows.Exists(name => name.StartsWith("Activity"));
        return JumpTo(random.Pick(isAtFestival && festivals.Length > 0 ? festivals : [.. days, .. festivals]));
    }

    /// <summary>When the festival that replaces diamonds by coins begins or ends next.</summary>
    private static long NextCurrencyChange()
    {
        long now = ServerClock.Now;
        var festival = Enumerable
            .Range(0, Calendar.Shipped.Days)
            .SelectMany(days => Calendar.Shipped.At(now + days * DateTimeUtils.SecondsInDay))
            .First(festival => festival.ActType == (int)ActivityType.CurrencyConverter);
        return festival.OpenTime > now ? festival.OpenTime : festival.EndTime;
    }

    private string JumpTo(long change)
    {
        (_change, _hasClockJumped) = (change, true);
        game.World.Time.Advance(TimeSpan.FromSeconds(change - ServerClock.Now - random.Between(0, 3)));
        return $"the clock jumps to just before {DateTimeOffset.FromUnixTimeSeconds(change):dd HH:mm:ss}";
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
    /// saved as a whole or not at all.
    /// </summary>
    public string Close()
    {
        bool isAwaiting = game.IsAnswerLate;
        game.Mishaps ??= _ => new() { Delay = TimeSpan.FromSeconds(random.NextDouble() * 2) };
        bool insists = game.IsOpen<SimpleDialogPanel>(); // which may ask whether to quit without saving
        bool isChecked = _isServerReliable && !insists && game.Board != null && !game.Module<GuideModule>().IsGuiding();
        var check = isChecked ? new RestartCheck(game) : null;
        game.World.Input.AskToClose();
        for (int frame = 0; frame < 50 && !game.HasQuit; frame++)
        {
            check?.LookAgain();
            game.Step();
        }
        if (_isServerReliable)
            game.Mishaps = null;
        string report = isAwaiting ? "closes the window while an answer is on its way" : "closes the window";
        if (!game.HasQuit || check == null)
            return report;
        check.StartAgain(TimeSpan.Zero, _hasClockJumped);
        return report + " and starts again";
    }
}
