namespace GameEngine;

/// <summary>
/// A change over time, told in one chain where it starts:
/// <code>icon.TweenLocalPosition(lean, .3f).Relative().Delayed(.1f).Eased(Ease.CubicIn).BackAndForth();
/// await card.TweenLocalScale(1.1f, .1f).Then(card.TweenLocalScale(1, .1f));</code>
/// It shows what belongs to the present moment, so it looks the same at every frame rate, and moves first in the frame after its start.
/// It ends with its target, which counts as a kill.
/// </summary>
public abstract partial class Tween
{
    private const double Tolerance = 1e-5; // times add up from frames, and 10 x 0.1 must reach 1
    private readonly TweenList _list = GameLoop.Current.Tweens;
    private readonly long _startFrame = GameLoop.Current.Clock.Frame;
    private readonly float _seconds;

    /// <summary>Seconds of its own time, the delay included, at the moment <see cref="_since"/>.</summary>
    private double _at,
        _since;
    private bool _hasBegun,
        _isComplete,
        _playsBack;

    protected Tween(EngineObject? target, float seconds)
    {
        Target = target;
        _seconds = Math.Max(0, seconds);
        _since = Moment;
        IsRunning = target is not { IsDestroyed: true };
        if (IsRunning)
            _list.Add(this);
    }

    public EngineObject? Target { get; private set; }

    /// <summary>True also while it waits for its delay or its turn.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Shows the target after this part of the change; <see cref="Ease.Over"/> also asks for a little more than 1.</summary>
    protected abstract void Show(float part);

    private double Length => _delay + _seconds;
    private bool WaitsForTurn => _previous is { IsRunning: true };

    private double Moment =>
        _realTime ? _list.Clock.RealTime - _list.Late * _list.Clock.RealDelta : _list.Clock.Time - _list.Late * _list.Clock.Delta;

    /// <summary>How much of the change is done, before easing.</summary>
    private float Part
    {
        get
        {
            if (_seconds <= 0)
                return _at >= _delay && !WaitsForTurn ? 1 : 0;
            double ways = Math.Max(0, (_at - _delay) / _seconds);
            if (!_backAndForth)
                return (float)Math.Min(1, ways);
            ways %= 2;
            return (float)(ways <= 1 ? ways : 2 - ways);
        }
    }

    internal void Step()
    {
        if (!IsRunning || WaitsForTurn)
            return;
        Advance();
        if (Target is { IsDestroyed: true })
            Kill();
        else if (_playsBack)
            StepBack();
        else if (!_backAndForth && _at >= Length - Tolerance)
            CompleteOnTime();
        else if (_at > _delay)
            Move();
    }

    private void Advance()
    {
        double now = Moment;
        if (!WaitsForTurn)
            _at += (now - _since) * (_playsBack ? -_speed : _speed);
        _since = now;
    }

    private void Move()
    {
        _hasBegun = true;
        Guard.Run(this, static tween => tween.Show(tween._ease.At(tween.Part)));
        Call(_stepped);
    }

    private void StepBack()
    {
        _at = Math.Max(_at, _delay);
        Move();
        if (_at <= _delay)
            Kill();
    }

    private void CompleteOnTime()
    {
        // One without any length waits for the next frame, so that its starter has it in hand when it completes.
        if (Length < Tolerance && _startFrame == _list.Clock.Frame)
            return;
        double late = (_at - Length) / _speed,
            frame = _realTime ? _list.Clock.RealDelta : _list.Clock.Delta;
        _list.Late = late > 0 && frame > 0 ? Math.Min(1, late / frame) : 0;
        Complete();
        _list.Late = 0;
    }

    private void Complete()
    {
        if (_isComplete)
            return;
        _isComplete = true;
        _at = Length;
        Move();
        if (!IsRunning)
            return; // killed by its own last step
        IsRunning = false;
        if (_next is { } next)
            next._since = next.Moment;
        Call(_completed);
        _end?.TrySetResult();
    }

    private static void Call(Action? callback)
    {
        if (callback is not null)
            Guard.Run(callback);
    }
}
