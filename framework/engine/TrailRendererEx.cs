using System.Collections;
using GameEngine;

namespace Ostrel.Core.Behaviours;

/// <summary>Stops, clears and speeds up the trail of its object.</summary>
public sealed class TrailRendererEx : Component
{
    [Field]
    private float _timeScale = 1;
    private Trail? _trail;
    private float _trailTime;
    private double _pauseTime;
    private bool _paused;

    /// <summary>The speed of fading: at 2 the trail lasts half as long.</summary>
    public float TimeScale
    {
        get => _timeScale;
        set
        {
            _timeScale = value;
            Pause();
            UnPause();
        }
    }

    private float Lifetime
    {
        set => _trail?.Lifetime = value;
    }
    private float UsualLifetime => _trailTime / _timeScale;

    public bool IsPaused() => _paused;

    /// <summary>Keeps the drawn trail from fading.</summary>
    public void Pause()
    {
        _pauseTime = GameLoop.Current.Clock.Time;
        Lifetime = float.PositiveInfinity;
        _paused = true;
    }

    /// <summary>Extends the lifetime of the existing points by the length of the pause.</summary>
    public void UnPause()
    {
        Lifetime = UsualLifetime + (float)(GameLoop.Current.Clock.Time - _pauseTime);
        _paused = false;
        GameLoop.Current.Timers.Start(UsualLifetime, ResetFromPause, owner: this);
    }

    public void Clear()
    {
        Lifetime = 0;
        StartRoutine(RestoreInNextFrame());
    }

    protected override void OnAwake()
    {
        _trail = GetComponent<Trail>();
        _trailTime = _trail?.Lifetime ?? 0;
    }

    private void ResetFromPause()
    {
        if (!_paused)
            Lifetime = UsualLifetime;
    }

    private IEnumerator RestoreInNextFrame()
    {
        yield return null;
        Lifetime = UsualLifetime;
    }
}
