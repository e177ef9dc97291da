namespace GameEngine;

/// <summary>The playback state of one motion on one object, under the name by which the game plays it.</summary>
public sealed class Clip
{
    private const double Tolerance = 1e-5; // absorbs rounding errors: ten frames of 0.1 seconds must reach 1
    private readonly ClipPlayer _player;
    private readonly Clock _clock = GameLoop.Current.Clock;

    /// <summary>The elapsed time over all loops as of the clock time <see cref="_since"/>; negative during a start delay.</summary>
    private double _at,
        _since;
    private float _speed = 1;
    private int _calls;
    private int _run;

    internal Clip(ClipPlayer player, string name, Motion motion) => (_player, Name, Motion) = (player, name, motion);

    public string Name { get; }
    public Motion Motion { get; }
    public float Length => Motion.Length;
    public bool IsPlaying { get; private set; }

    /// <summary>
    /// From 0 to <see cref="Length"/>. Setting it skips the earlier method calls and, for the current clip, applies the pose.
    /// </summary>
    public float Time
    {
        get => (float)(Motion.Loops && Now > Length ? Now % Length : Math.Clamp(Now, 0, Length));
        set
        {
            Jump(Math.Clamp(value, 0, Length));
            _player.ShowIfCurrent(this);
        }
    }

    /// <summary>The time as a fraction of the length.</summary>
    public float Fraction
    {
        get => Length > 0 ? Time / Length : 1;
        set => Time = value * Length;
    }

    /// <summary>0 freezes the pose.</summary>
    public float Speed
    {
        get => _speed;
        set
        {
            (_at, _since) = (Now, _clock.Time);
            _speed = Math.Max(0, value);
        }
    }

    private double Now => IsPlaying ? _at + (_clock.Time - _since) * _speed : _at;

    internal void Start()
    {
        Jump(-Motion.Scatter * GameLoop.Current.Clips.Random.NextSingle());
        IsPlaying = true;
    }

    internal void Stop()
    {
        IsPlaying = false;
        Jump(0);
    }

    private void Jump(double time)
    {
        (_at, _since) = (time, _clock.Time);
        _calls = 0;
        while (_calls < Motion.Calls.Length && Motion.Calls[_calls].Time < time)
            _calls++;
        _run++;
    }

    internal void Step()
    {
        double now = Now;
        if (!Motion.Loops && now >= Length - Tolerance)
        {
            _at = Length;
            IsPlaying = false;
        }
        _player.ShowIfCurrent(this);
        int run = _run;
        while (run == _run && NextCallIsDue(now + Tolerance))
            Call(Motion.Calls[_calls++ % Motion.Calls.Length].Value);
    }

    private bool NextCallIsDue(double now)
    {
        int count = Motion.Calls.Length;
        return count > 0 && (Motion.Loops || _calls < count) && _calls / count * Length + Motion.Calls[_calls % count].Time <= now;
    }

    private void Call(string method)
    {
        if (!_player.Object.Send(method))
            EngineLog.Warning($"{_player.Object.Path}: the clip \"{Name}\" calls {method}, which no component has.");
    }
}
