/*
 * Finds the first running festival with a claimable prize and a visible entry, opens it and takes
 * one prize in a call.
 */
using Hotfix.Common.Constant;
using Hotfix.Game.Modules;

namespace Tests.Players.Journey.Chores.Festivals;

/// <summary>Opens the window of a festival whose entry glows and claims its free prizes. The pass and the last offer are declined.</summary>
internal sealed class ClaimPrizes(Keeper keeper) : Chore(keeper)
{
    /// <summary>
    /// One finished festival is enough to meet this goal, unless it is of the ActivityIsland type,
    /// which LiftClouds asks for.
    /// </summary>
    public override IEnumerable<string> Goals =>
        Festivals.ActDic.Values.Any(festival => festival is { IsFinished: true, ActType: not ActivityType.ActivityIsland })
            ? []
            : ["the last free prize of a festival on the main island"];

    private ActivityModule Festivals => Game.Module<ActivityModule>();

    public override bool TryDo()
    {
        if (Festivals.ActDic.Values.FirstOrDefault(HasPrize) is not { } festival)
            return false;
        // The item names count one lower than the next index: an index of 3 taps
        // ActivityAwardItem_2.
        if (
            Hand.Tap(festival.Entry)
            && Hand.Tap($"AwardsTop/ActivityAwardItem_{Festivals.GetNextIndex(festival.ActivityId) - 1}/ButtonReceive")
        )
            Game.Seconds(1, step: .5f);
        return true;
    }

    private bool HasPrize(ActivityObj festival) =>
        festival is { HasTrack: true, IsRunning: true }
        && Festivals.CheckCouldReceiver(festival.ActivityId)
        && Game.IsShown(festival.Entry);
}
