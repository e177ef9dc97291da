namespace Tests;

/// <summary>For a class of tests that all begin on the emptied first beach.</summary>
public abstract class BeachTests : IDisposable
{
    private WholeGame? _game;

    /// <summary>Starts at its first use, so within the test method.</summary>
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
