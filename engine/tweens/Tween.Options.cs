namespace GameEngine;

public abstract partial class Tween
{
    private float _delay,
        _speed = 1;
    private Ease _ease;
    private bool _backAndForth,
        _realTime,
        _isRelative;
    private Action? _stepped,
        _completed,
        _killed;
    private Tween? _previous,
        _next;

    /// <summary>2 is twice as fast, 0 holds it. May change while it runs.</summary>
    public float Speed
    {
        get => _speed;
        set
        {
            Advance();
            _speed = Math.Max(0, value);
        }
    }

    public Tween Delayed(float seconds)
    {
        _delay = Math.Max(0, seconds);
        return ShowAtOnce();
    }

    public Tween Eased(Ease ease)
    {
        _ease = ease;
        return this;
    }

    /// <summary>The end counts from where the target is when the change begins.</summary>
    public Tween Relative()
    {
        _isRelative = true;
        return ShowAtOnce();
    }

    /// <summary>There and back again until it is killed.</summary>
    public Tween BackAndForth()
    {
        _backAndForth = true;
        return this;
    }

    /// <summary>Goes on while the game's time stands still.</summary>
    public Tween InRealTime()
    {
        _realTime = true;
        _since = Moment;
        return this;
    }

    /// <summary>Ends with this object, and is found by it.</summary>
    public Tween OwnedBy(EngineObject owner)
    {
        Target = owner;
        return this;
    }

    /// <summary>After each change that it shows.</summary>
    public Tween OnStep(Action action)
    {
        _stepped += action;
        return this;
    }

    public Tween OnComplete(Action action)
    {
        _completed += action;
        return this;
    }

    /// <summary>When it ends before its time.</summary>
    public Tween OnKill(Action action)
    {
        _killed += action;
        return this;
    }

    /// <summary>
    /// Starts another one at the moment when this one completes, and gives that one back: its end is the end of the sequence,
    /// and killing it kills the whole.
    /// </summary>
    public Tween Then(Tween next)
    {
        _next = next;
        next._previous = this;
        if (!IsRunning && !_isComplete)
            next.Kill();
        return next.ShowAtOnce();
    }

    protected bool IsRelative => _isRelative;

    /// <summary>A change that takes no time is seen before the next frame. Called whenever an option says otherwise.</summary>
    internal Tween ShowAtOnce()
    {
        if (_seconds <= 0 && IsRunning)
            Guard.Run(this, static tween => tween.Show(tween.Part));
        return this;
    }
}
