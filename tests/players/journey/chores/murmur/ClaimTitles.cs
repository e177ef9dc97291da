/*
 * Activates one badged title in a call and then wears it; the goals name each title not yet
 * activated.
 */
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores.Murmur;

/// <summary>Activates each title as soon as its themes are unlocked, and wears it.</summary>
internal sealed class ClaimTitles(Keeper keeper) : MurmurChore(keeper)
{
    private TitleModule Titles => Game.Module<TitleModule>();

    protected override IEnumerable<string> Missing =>
        from title in Titles.GetAllTitles()
        where !Titles.IsTitleActivate(title)
        select $"title {title}";

    protected override bool TryDoThere()
    {
        // The position among all titles also numbers the page items, so the order must not change;
        // -1 means that no title has a badge.
        int tab = Titles.GetAllTitles().ToList().FindIndex(Titles.CanShowBadge);
        if (tab < 0 || !Game.IsShown("Head/Badge"))
            return false;
        if (Hand.Tap("Head/Icon") && Hand.Tap($"TitlePageItem_{tab}") && Hand.Tap("TitlePanel/ActivateObj"))
            Hand.Tap("TitlePanel/WearObj", patience: 4);
        return true;
    }
}
