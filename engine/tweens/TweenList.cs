namespace GameEngine;

/// <summary>The tweens in progress.</summary>
public sealed class TweenList(Clock clock)
{
    private readonly List<Tween> _tweens = [];

    internal IReadOnlyList<Tween> All => _tweens;
    internal Clock Clock => clock;

    /// <summary>
    /// While a tween completes: how much of this frame had passed since its end. What is started then counts from that moment,
    /// so that a chain takes as long as its parts, whatever the frame rate.
    /// </summary>
    internal double Late { get; set; }

    internal void Add(Tween tween) => _tweens.Add(tween);

    internal void Step()
    {
        // The list grows while it is walked: what a completion starts has moved by the end of this step, too.
        for (int i = 0; i < _tweens.Count; i++)
            _tweens[i].Step();
        _tweens.RemoveAll(static tween => !tween.IsRunning);
    }
}
