/*
 * Until the first evening ends, tries the shovel first and then the hasty chores in their given
 * order, stopping at the first that acts. Afterwards TryDo returns false at once.
 */
namespace Tests.Players.Journey.Chores;

/// <summary>On the first evening, shovels away the best item every minute and does some chores before all others.</summary>
internal sealed class Waste(Keeper keeper, params Chore[] hasty) : Chore(keeper)
{
    private const int SecondsBetweenLosses = 60;
    private const int DigSeconds = 5;

    private DateTimeOffset _nextLoss;

    public override bool TryDo() =>
        Game.World.Time.Now < Sessions.EndOfFirstEvening && (Shovel() || Array.Exists(hasty, chore => chore.TryDo()));

    private bool Shovel()
    {
        var best = Sight.Items.Where(item => item.Removable()).MaxBy(item => item.Level);
        if (best == null || Game.World.Time.Now < _nextLoss || !Game.IsShown("ButtonShovel"))
            return false;
        // Set before the drag, so a failed attempt also waits the full minute.
        _nextLoss = Game.World.Time.Now.AddSeconds(SecondsBetweenLosses);
        if (Hand.Drag("ButtonShovel", best) && Hand.Tap("SimpleDialog/ButtonGreen"))
            Game.Try(() => Game.Item(best.EntityId) == null, DigSeconds);
        return true;
    }
}
