namespace Tests;

/// <summary>The base of test classes whose tests all begin on the emptied first beach.</summary>
public abstract class BeachTests : IDisposable
{
    private WholeGame? _game;

    /// <summary>The game starts at first use, so that it starts inside the test method.</summary>
    protected WholeGame Beach
    {
        get
        {
            if (_game == null)
            {
                _game = new(Options, GetType().Name);
                _game.Given.EmptyBoard();
                _game.Seconds(.5);
            }
            return _game;
        }
    }

    /// <summary>Set it before the first use of <see cref="Beach"/>.</summary>
    protected GameOptions Options { get; set; } = new();

    public void Dispose() => _game?.Dispose();
}
