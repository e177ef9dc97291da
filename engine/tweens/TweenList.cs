namespace GameEngine;

/// <summary>The tweens in progress.</summary>
public sealed class TweenList(Clock clock)
{
    private readonly List<Tween> _tweens = [];

    internal IReadOnlyList<Tween> All => _tweens;
    internal Clock Clock => clock;

    /// <summary>
    /// While a tween completes: the fraction of this frame that passed after its end. Tweens started meanwhile are backdated by it, so that
    /// a chain's length does not depend on the frame rate.
    /// </summary>
    internal double Late { get; set; }

    internal void Add(Tween tween) => _tweens.Add(tween);

    internal void Step()
    {
        // The list may grow during the loop, so tweens started by a completion are stepped in this frame too.
        for (int i = 0; i < _tweens.Count; i++)
            _tweens[i].Step();
        _tweens.RemoveAll(static tween => !tween.IsRunning);
    }
}
