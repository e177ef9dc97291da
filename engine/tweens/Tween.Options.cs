namespace GameEngine;

public abstract partial class Tween
{
    private float _delay,
        _speed = 1;
    private Ease _ease;
    private bool _backAndForth,
        _isRelative;
    private Action? _completed,
        _killed;
    private Tween? _previous,
        _next;

    /// <summary>The speed factor; 0 pauses the tween. It may change while the tween runs.</summary>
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

    /// <summary>Treats the end value as an offset from the start value.</summary>
    public Tween Relative()
    {
        _isRelative = true;
        return ShowAtOnce();
    }

    /// <summary>Repeats forwards and backwards until the tween is killed.</summary>
    public Tween BackAndForth()
    {
        _backAndForth = true;
        return this;
    }

    /// <summary>Makes this object the target, so that destroying it or killing its tweens kills this one.</summary>
    public Tween OwnedBy(EngineObject owner)
    {
        Target = owner;
        return this;
    }

    public Tween OnComplete(Action action)
    {
        _completed += action;
        return this;
    }

    /// <summary>Adds a callback that runs when the tween ends without completing.</summary>
    public Tween OnKill(Action action)
    {
        _killed += action;
        return this;
    }

    /// <summary>
    /// Starts another tween when this one completes and returns it. Awaiting or killing the returned tween applies to the whole sequence.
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

    /// <summary>Applies a tween of zero length immediately. Called again by each option that changes the result.</summary>
    internal Tween ShowAtOnce()
    {
        if (_seconds <= 0 && IsRunning)
            Guard.Run(this, static tween => tween.Show(tween.Part));
        return this;
    }
}
