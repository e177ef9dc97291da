using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Behaviours;

/// <summary>Lets the particles of its object fly to a point, one after the other and faster and faster, and vanish there.</summary>
public sealed class ParticleMove : Component, IUpdated
{
    /// <summary>How many particles start their flight each second.</summary>
    private const float StartsPerSecond = 7;

    // The base speed in world units per second, and its growth per second.
    [Field]
    private float _speed = .1f;

    [Field]
    private float _speedAddDelta = 2;

    /// <summary>Seconds before the first particle starts.</summary>
    [Field]
    private float _delayTime = 1;

    private Particles _particles = null!;
    private GameTimer? _delay;
    private Vector3 _worldPosition;
    private float _flightTime;
    private bool _isActive;

    public void Play(Vector3 worldPosition, int emitCount)
    {
        _worldPosition = worldPosition;
        _isActive = false;
        _particles.Stop();
        _particles.Emit(emitCount);
        _delay?.Cancel();
        _delay = GameLoop.Current.Timers.Start(_delayTime, SetActive, owner: this);
    }

    public void Update()
    {
        if (!_isActive)
            return;
        float seconds = GameLoop.Current.Clock.RealDelta;
        _flightTime += seconds;
        _isActive = _particles.Count > 0;
        float way = (_speed + _speedAddDelta * _flightTime) * seconds;
        for (int i = 0; i < _particles.Count; i++)
        {
            var place = _particles.GetPosition(i);
            var target = _worldPosition with { Z = place.Z };
            float distance = Vector3.Distance(place, target);
            if (distance <= way)
                _particles.SetRemainingLife(i, 0);
            else if (i <= _flightTime * StartsPerSecond)
                _particles.SetPosition(i, Vector3.Lerp(place, target, way / distance));
        }
    }

    protected override void OnAwake() => _particles = GetComponent<Particles>()!;

    private void SetActive() => (_isActive, _flightTime) = (true, 0);
}
