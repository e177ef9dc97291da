using Hotfix.Common.Constant;

namespace Tests.Players.Journey;

/// <summary>
/// One kind of thing that the player does. It reads the board, the tables and the modules, and acts only through <see cref="Hand"/>. A window may
/// open at any moment, so a chore keeps no plan: it does one step and looks again in its next turn.
/// </summary>
internal abstract class Chore(Keeper keeper)
{
    private DateTimeOffset _restsUntil;

    public bool IsResting => Game.World.Time.Now < _restsUntil;

    protected WholeGame Game => keeper.Game;
    protected Hand Hand => keeper.Hand;
    protected Sight Sight => keeper.Sight;

    /// <summary>What this chore must still achieve before the journey is over.</summary>
    public virtual IEnumerable<string> Goals => [];

    /// <summary>The island on which the goals are reached.</summary>
    public virtual int Island => SceneDef.MainSceneId;

    /// <summary>False when there is nothing to do; true when it has tried something, with or without success.</summary>
    public abstract bool TryDo();

    /// <summary>The chore gets no turn for so long.</summary>
    protected void RestFor(double seconds) => _restsUntil = Game.World.Time.Now.AddSeconds(seconds);
}
