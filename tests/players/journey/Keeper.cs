using Tests.Players.Journey.Chores;

namespace Tests.Players.Journey;

/// <summary>The player of the journey. In each turn he looks at the screen and does the first chore that has something to do.</summary>
internal sealed class Keeper
{
    private readonly Chore[] _chores;

    public Keeper(WholeGame game)
    {
        Game = game;
        Hand = new(game);
        Sight = new(game, Hand);
        _chores =
        [
            new FollowLessons(this),
            new CloseWindows(this),
            new LiftFog(this),
            new Build(this),
            new Cook(this),
            new Merge(this),
            new Collect(this),
            new MakeRoom(this),
            new TakeYields(this),
            new BuildLamp(this),
            new Work(this),
            new Merge(this) { SettlesForThree = true },
        ];
    }

    public WholeGame Game { get; }
    public Hand Hand { get; }
    public Sight Sight { get; }

    /// <summary>What is missing before the game is finished.</summary>
    public List<string> Goals => [.. _chores.SelectMany(chore => chore.Goals)];

    /// <summary>Gives the chore that was done, or null when there is nothing to do but wait.</summary>
    public Chore? TakeTurn()
    {
        Sight.Refresh();
        return Array.Find(_chores, chore => chore.TryDo());
    }
}
