namespace Tests.Players.Journey;

/// <summary>Plays the shipped game session by session, from the first start or from a saved game, until no goal is left. See docs/testing.md.</summary>
internal sealed class Journey : IDisposable
{
    /// <summary>Frames are long, so that the days pass quickly and a drag takes as long as a person's.</summary>
    private const float FrameLength = .1f;

    /// <summary>So many turns in a row without any change in the saved state mean that the player is stuck.</summary>
    private const int MostVainTurns = 60;
    private const int LastDay = 30;

    private readonly WholeGame _game;
    private readonly Keeper _keeper;
    private readonly Diary _diary;
    private readonly Stages _stages;
    private readonly Interruptions _interruptions;
    private (int Items, int Exp) _lastSeen;
    private int _vainTurns;

    public Journey(int seed, TextWriter output, SavedGame? from = null, Habit habit = Habit.None)
    {
        _game = new(GameOptions.Everything with { Seed = seed, Start = Sessions.Start, From = from }, $"journey-{seed}")
        {
            FrameLength = FrameLength,
        };
        _keeper = new(_game, habit);
        _diary = new(_keeper, output);
        _keeper.Hand.Missed = what => Trace($"missed {what}");
        _keeper.Sight.Refresh();
        _diary.Update(isSilent: true);
        _stages = new(_keeper);
        _interruptions = new(_game);
    }

    public WholeGame Game => _game;

    /// <summary>Also prints every turn.</summary>
    public bool IsVerbose { get; init; }

    /// <summary>Gets the saved game of each stage, and with <see cref="SavesSessions"/> that of each session.</summary>
    public string? SaveFolder { get; init; }
    public bool SavesSessions { get; init; }

    private DateTimeOffset Now => _game.World.Time.Now;

    /// <summary>Plays until the game is finished, or until the end of the session that runs at a given time.</summary>
    public void Play(DateTimeOffset? until = null)
    {
        while (true)
        {
            var (begin, end) = Sessions.At(Now);
            if (begin > Now)
                Restart(away: begin - Now, SavesSessions ? $"day{Sessions.DayOf(Now):00}-{Now:HHmm}" : null);
            PlayUntil(end);
            _game.AssertHealthy();
            if (_game.State.AdWatchTimes > 0 || _game.StoredPlayer.TotalPay > 0)
                _game.Fail("The player has watched a video or paid money.");
            _diary.WriteFigures();
            _diary.Write($"-- {_interruptions}");
            if (_keeper.Goals.Count == 0)
            {
                _diary.Write("The game is finished.");
                Restart(away: default, "end");
                return;
            }
            if (Now >= until)
                return;
            if (Sessions.DayOf(Now) > LastDay)
                _game.Fail($"After {LastDay} days the game is not finished: {string.Join(", ", _keeper.Goals)}.");
        }
    }

    public void Dispose() => _game.Dispose();

    private void PlayUntil(DateTimeOffset end)
    {
        var wait = TimeSpan.Zero;
        while ((Now < end && _keeper.Goals.Count > 0) || _keeper.Hand.IsInterrupted)
        {
            if (_interruptions.Update())
                Trace("opened by itself:");
            if (_keeper.TakeTurn() is { } chore)
            {
                Trace(chore.GetType().Name);
                FailIfStuck(chore);
                _diary.Update();
                if (_stages.TakePassed() is { } stage)
                    Restart(away: default, stage);
                wait = TimeSpan.Zero;
                continue;
            }
            wait = TimeSpan.FromSeconds(Math.Clamp(wait.TotalSeconds * 2, 2, 120));
            _diary.Idle += wait;
            _game.Step((float)wait.TotalSeconds);
            _game.Seconds(1, step: .5f);
        }
    }

    private void FailIfStuck(Chore chore)
    {
        var items = new HashCode();
        foreach (ulong item in _game.Goods.GetAllGoods().Order())
            items.Add(item);
        var seen = (items.ToHashCode(), _game.Island.CurrentExp);
        _vainTurns = seen == _lastSeen ? _vainTurns + 1 : 0;
        _lastSeen = seen;
        if (_vainTurns > MostVainTurns)
            _game.Fail($"The player is stuck: {chore.GetType().Name} changes nothing.");
    }

    private void Restart(TimeSpan away, string? saveName)
    {
        var check = new RestartCheck(_game);
        _game.Close();
        if (SaveFolder != null && saveName != null)
            new SavedGame(Path.Combine(SaveFolder, saveName + ".zip")).Pack(_game);
        check.StartAgain(away);
    }

    private void Trace(string line)
    {
        if (IsVerbose)
            _diary.Write(
                $"   {line} {string.Join(' ', _game.Windows)} (energy {_game.Island.CurrentPower}, free {_keeper.Sight.FreeCells})"
            );
    }
}
