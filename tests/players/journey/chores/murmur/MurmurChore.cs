using Hotfix.Common.Constant;

namespace Tests.Players.Journey.Chores.Murmur;

/// <summary>A chore of Murmur Isle. The game loads that island only on a visit, so elsewhere the player remembers what was missing there.</summary>
internal abstract class MurmurChore(Keeper keeper) : Chore(keeper)
{
    private List<string> _missing = ["a visit to Murmur Isle"];

    public sealed override int Island => SceneDef.MysterySceneId;
    public sealed override IEnumerable<string> Goals => IsThere ? _missing = [.. Missing] : _missing;

    /// <summary>The goals, as they are seen on the island.</summary>
    protected abstract IEnumerable<string> Missing { get; }

    private bool IsThere => Game.Island.CurrentSceneId == Island;

    public sealed override bool TryDo() => IsThere && TryDoThere();

    protected abstract bool TryDoThere();
}
