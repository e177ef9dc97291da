namespace Tests.Players.Journey.Chores;

/// <summary>Travels to the next island of the <see cref="Itinerary"/> when the stay on this one is over.</summary>
internal sealed class Travel(Keeper keeper, Itinerary itinerary) : Chore(keeper)
{
    /// <summary>Seconds for which the player watches an idle island before he leaves, since drops and windows come with a delay.</summary>
    private const int Patience = 3;

    private int _actionsWhenIdle = -1;

    /// <summary>For the turns in which there is nothing else to do: the player leaves before his stay is over.</summary>
    public bool LeavesEarly { get; init; }

    public override bool TryDo()
    {
        if (!LeavesEarly && !itinerary.IsStayOver || itinerary.Next is not { } next || !Game.IsShown("ButtonGoTo"))
            return false;
        if (LeavesEarly && _actionsWhenIdle != Hand.Actions)
        {
            _actionsWhenIdle = Hand.Actions;
            Game.Seconds(Patience, step: .5f);
        }
        else if (Hand.Tap("ButtonGoTo") && Hand.Tap($"TravelItem{next}/Button"))
        {
            itinerary.NoteDeparture();
            Game.Until(() => Game.Island.CurrentSceneId == next, what: $"the journey to island {next}");
            Game.UntilIsland();
        }
        return true;
    }
}
