/*
 * Keeps the turn while the guide is running, by returning true both for a step carried out and for
 * one still awaited.
 */
using Hotfix.Game.Modules;
using Tests.Game.Guide;

namespace Tests.Players.Journey.Chores;

/// <summary>Does what a lesson asks for, and nothing else while it runs.</summary>
internal sealed class FollowLessons(Keeper keeper) : Chore(keeper)
{
    private const int ReadingSeconds = 3;

    public override bool TryDo()
    {
        if (!Game.Module<GuideModule>().IsGuiding())
            return false;
        if (Game.ShownStep() is not { } step)
        {
            // Between steps an interruption gives up the turn.
            if (Hand.IsInterrupted)
                return false;
            Game.Seconds(.3);
            return true;
        }
        Game.Seconds(ReadingSeconds);
        // Game time passes during the reading, so a step that has changed meanwhile is left for
        // the next call.
        if (Game.ShownStep() == step)
            Game.Do(step);
        return true;
    }
}
