/*
 * Opens the hero panel when the almanac badge shows and taps once for each stored book, at most
 * once an hour.
 */
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores;

/// <summary>Reads the stored almanacs to an islander, now and then.</summary>
internal sealed class ReadAlmanacs(Keeper keeper) : Chore(keeper)
{
    private const int SecondsBetweenLooks = 3600;

    public override bool TryDo()
    {
        if (!Sight.IsOnMainIsland || !Game.Module<ExpBookModule>().IsBadgeShow())
            return false;
        // The rest begins before the attempt, so a missing button or a failed tap also costs the
        // full hour.
        RestFor(SecondsBetweenLooks);
        if (!Game.IsShown("ButtonHero"))
            return false;
        if (Hand.Tap("ButtonHero") && Hand.Tap("HeroPanel/ButtonAdd"))
            for (int books = Game.Module<ExpBookModule>().GetAllExpBookToServer().Values.Sum(); books > 0; books--)
                if (!Hand.Tap("HeroUpgradePanel/Content/ImageBG") && !Hand.Tap("UpgradeDialog/CloseButton"))
                    break;
        return true;
    }
}
