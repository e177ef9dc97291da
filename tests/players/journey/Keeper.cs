using Tests.Players.Journey.Chores;
using Tests.Players.Journey.Chores.Festivals;
using Tests.Players.Journey.Chores.Murmur;

namespace Tests.Players.Journey;

/// <summary>The player of the journey. In each turn he looks at the screen and does the first chore that has something to do.</summary>
internal sealed class Keeper
{
    private readonly Chore[] _chores;

    public Keeper(WholeGame game, Habit habit)
    {
        Game = game;
        Hand = new(game);
        Sight = new(game, Hand);
        var itinerary = new Itinerary(this);
        _chores =
        [
            new FollowLessons(this),
            new CloseWindows(this),
            new ZoomOut(this),
            .. ChoresOf(habit),
            new LiftFog(this),
            new SendLights(this),
            new LiftClouds(this),
            new CatchElves(this),
            new ClaimPrizes(this),
            new UseGrowthFund(this),
            new Polish(this),
            new ClaimTitles(this),
            new VisitStatues(this),
            new Travel(this, itinerary),
            new CatchSpirits(this),
            new ClaimRewards(this),
            new BuyTea(this),
            new ReadAlmanacs(this),
            new Build(this),
            new Cook(this),
            new Merge(this),
            new Collect(this),
            new MakeRoom(this),
            new BuyWands(this),
            new TakeYields(this),
            new BuildLamp(this),
            new Harvest(this),
            new Work(this),
            new Harvest(this) { PicksAll = true },
            new Merge(this) { SettlesForThree = true },
            new Travel(this, itinerary) { LeavesEarly = true },
        ];
    }

    public WholeGame Game { get; }
    public Hand Hand { get; }
    public Sight Sight { get; }

    /// <summary>What is missing before the game is finished.</summary>
    public List<string> Goals => [.. _chores.SelectMany(chore => chore.Goals)];

    public bool HasGoalsOn(int sceneId) =>
        _chores.Where(chore => chore.Island == sceneId).SelectMany(chore => chore.Goals).ToList().Count > 0;

    private Chore[] ChoresOf(Habit habit) =>
        habit switch
        {
            Habit.Hints =>
            [
                new FollowHints(
                    this,
                    new Build(this),
                    new Merge(this) { SettlesForThree = true },
                    new Collect(this),
                    new TakeYields(this),
                    new Harvest(this) { PicksAll = true },
                    new Work(this)
                ),
            ],
            Habit.Contrary => [new Waste(this, new TakeYields(this), new Work(this))],
            _ => [],
        };

    /// <summary>Gives the chore that was done, or null when there is nothing to do but wait.</summary>
    public Chore? TakeTurn()
    {
        Sight.Refresh();
        return Array.Find(_chores, chore => !chore.IsResting && chore.TryDo());
    }
}
