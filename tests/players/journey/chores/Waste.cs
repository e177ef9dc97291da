namespace Tests.Players.Journey.Chores;

/// <summary>Shovels away the best of what may be removed, again and again, until the first evening ends.</summary>
internal sealed class Waste(Keeper keeper) : Chore(keeper)
{
    private const int SecondsBetweenLosses = 60;
    private const int DigSeconds = 5;

    public override bool TryDo()
    {
        if (Game.World.Time.Now > Sessions.EndOfFirstEvening || !Game.IsShown("ButtonShovel"))
            return false;
        if (Sight.Items.Where(item => item.Removable()).MaxBy(item => item.Level) is not { } best)
            return false;
        RestFor(SecondsBetweenLosses);
        if (Hand.Drag("ButtonShovel", best) && Hand.Tap("SimpleDialog/ButtonGreen"))
            Game.Try(() => Game.Item(best.EntityId) == null, DigSeconds);
        return true;
    }
}
