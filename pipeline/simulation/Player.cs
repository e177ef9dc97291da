/*
 * Drives the simulation as a loop over habits, methods that try one action and tell whether they
 * did it. Play runs them in order of priority until the time is up, and regains energy for the
 * time each turn took. The habits share the clock, energy, gold and board, and the seeded _random
 * makes their draws.
 */
using ContentBuild.Checks;

namespace ContentBuild.Simulation;

/// <summary>Somebody who always does the next thing that makes sense, without any plan.</summary>
internal sealed partial class Player
{
    private const int IdleStep = 20;
    /// <summary>
    /// A key for _game.Setting, which gives the seconds that one point of energy takes.
    /// </summary>
    private const int SecondsForEnergy = 1;

    private readonly GameData _game;
    private readonly Random _random;
    private readonly Func<bool>[] _habits;
    private double _time;
    private double _idle;

    public Player(GameData game, int seed)
    {
        _game = game;
        _random = new Random(seed);
        // The order is the priority: free gains and tidying come before work that costs energy,
        // and buying tea is the last resort.
        _habits =
        [
            StoreIngredient,
            Merge,
            UseItem,
            FinishFoundation,
            OpenNextArea,
            Build,
            Harvest,
            ServeOrder,
            TakeOrder,
            MeetSpirits,
            ClearUp,
            DrinkFreeTea,
            UseCastle,
            FellBramble,
            FellTree,
            Dig,
            BuyTea,
        ];
        _energy = EnergyLimit;
        _areas = game.MainAreas.ToList();
        OpenArea(_areas[0]);
        HandOutTasks(ByLesson, 1);
        HandOutTasks(ByLesson, 2);
    }

    public void Play(double seconds)
    {
        for (var end = _time + seconds; _time < end; )
        {
            var before = _time;
            // Any stops at the first habit that returns true, so the next turn starts from the top
            // again. The last action may run past the end.
            if (!_habits.Any(habit => habit()))
            {
                _time += IdleStep;
                _idle += IdleStep;
            }
            Rest(_time - before);
        }
    }

    /// <summary>Leaves the game closed for a while.</summary>
    public void Wait(double seconds)
    {
        _time += seconds;
        Rest(seconds);
    }

    public override string ToString() =>
        $"level {Level}, {OpenAreas} areas, {_doneTasks.Count} tasks, {IslandersHome} islanders, {OrdersDone} orders, {_merges} merges, "
        + $"{_gold} coins, {(int)_idle / 60} minutes with nothing to do";

    private void Rest(double seconds)
    {
        // Energy above the limit, from tea or a new level, is kept but doesn't grow.
        if (_energy < EnergyLimit)
            _energy = Math.Min(EnergyLimit, _energy + seconds / _game.Setting(SecondsForEnergy));
    }
}
