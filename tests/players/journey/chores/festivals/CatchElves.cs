/*
 * Looks for elves only while a running festival has bubbles, and taps one in a call.
 */
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores.Festivals;

/// <summary>Taps the elves that carry festival points.</summary>
internal sealed class CatchElves(Keeper keeper) : Chore(keeper)
{
    public override bool TryDo()
    {
        if (!Game.Module<ActivityModule>().ActDic.Values.Any(festival => festival.IsRunning && festival.BubbleDic.Count > 0))
            return false;
        var elves = Game.FindAll("ActivityElf/Elf");
        if (elves.Count == 0)
            return false;
        // When no elf can be tapped directly, the last one found goes to TapOnBoard.
        Hand.TapOnBoard(elves.Find(Game.CanTap) ?? elves[^1]);
        return true;
    }
}
