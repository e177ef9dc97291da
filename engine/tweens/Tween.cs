namespace GameEngine;

/// <summary>
/// An animated change of a value, configured by chained calls:
/// <code>icon.TweenLocalPosition(lean, .3f).Relative().Delayed(.1f).Eased(Ease.CubicIn).BackAndForth();
/// await card.TweenLocalScale(1.1f, .1f).Then(card.TweenLocalScale(1, .1f));</code>
/// Its value is computed from the time, so it looks the same at every frame rate; it first moves in the frame after its start.
/// Destroying its target kills it.
/// </summary>
public abstract partial class Tween
{
    private const double Tolerance = 1e-5; // absorbs rounding errors: ten frames of 0.1 seconds must reach 1
    private readonly TweenList _list = GameLoop.Current.Tweens;
    private readonly long _startFrame = GameLoop.Current.Clock.Frame;
    private readonly float _seconds;

    /// <summary>The tween's elapsed time, including the delay, as of the clock time <see cref="_since"/>.</summary>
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

    /// <summary>Also true during the delay and while an earlier tween of the sequence runs.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Applies the eased progress, which may exceed 1 with <see cref="Ease.Over"/>.</summary>
    protected abstract void Show(float part);

    private double Length => _delay + _seconds;
    private bool WaitsForTurn => _previous is { IsRunning: true };

    private double Moment => _list.Clock.Time - _list.Late * _list.Clock.Delta;

    /// <summary>The progress from 0 to 1, before easing.</summary>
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
        // A tween of zero length completes in the next frame, so that its creator can still add callbacks.
        if (Length < Tolerance && _startFrame == _list.Clock.Frame)
            return;
        double late = (_at - Length) / _speed,
            frame = _list.Clock.Delta;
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
            return; // its own action killed it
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
