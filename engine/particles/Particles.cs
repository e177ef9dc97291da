/*
 * Holds a particle system's settings and particles, and works out where each particle is.
 * OnFieldsSet turns the text settings into the bursts and the area that spawning uses. Spawn draws
 * a particle's random values once, and PositionOf computes its place from them and the clock, so
 * no step has to move it. The live particles fill the first _count entries of _all; removal shifts
 * later ones down, so an index holds only until then.
 */
using System.Numerics;

namespace GameEngine;

/// <summary>A particle system. Its values are in local units, and it starts when its object is enabled.</summary>
public sealed partial class Particles : Renderer, IPlaying
{
    [Field]
    private Sprite? _sprite;

    [Field]
    private string _burst = "";

    [Field]
    private float _rate;

    [Field]
    private float _time = 1;

    [Field]
    private bool _loop;

    /// <summary>
    /// Seconds, picked at random between the first and the last value.
    /// </summary>
    [Field]
    private float[] _life = [1];

    [Field]
    private string[] _shape = [];

    /// <summary>
    /// The direction in degrees, then the full width of the spread: 90 and 30 give 75 to 105. When
    /// null or empty, the random spawn angle is also the direction.
    /// </summary>
    [Field]
    private float[]? _aim;

    [Field]
    private float[] _speed = [0];

    [Field]
    private float _gravity;

    [Field]
    private float[] _size = [1];

    [Field("color")]
    private Color[] _colors = [Color.White];

    [Field]
    private float[] _turn = [0];

    [Field]
    private float _vary = .25f;

    [Field]
    private bool _stay;

    [Field]
    private int _max = 1000;
    private Burst[] _bursts = [];
    private SpawnArea _spawnArea = new([]);
    private Particle[] _all = [];
    private float _lastSpawnTime;
    private int _count,
        _born;

    /// <summary>Tints all particles.</summary>
    public override Color Color { get; set; } = Color.White;

    /// <summary>The number of live particles.</summary>
    public int Count => _count;

    /// <summary>The particle's world position. After <see cref="SetPosition"/> it moves on from the new position.</summary>
    public Vector3 GetPosition(int particle) => Transform.ToWorld(new(PositionOf(_all[particle]), 0));

    public void SetPosition(int particle, Vector3 world)
    {
        ref var moved = ref _all[particle];
        var from = Transform.ToWorld(new(PositionOf(moved), 0));
        // Origin is in world space when _stay is set and local otherwise, so the shift is measured
        // in that same space.
        var way = _stay ? world - from : Transform.ToLocal(world) - Transform.ToLocal(from);
        moved.Origin += new Vector2(way.X, way.Y);
    }

    /// <summary>Seconds; at 0 it is gone.</summary>
    public float GetRemainingLife(int particle) => (float)(_all[particle].Born + _all[particle].Life - Now);

    public void SetRemainingLife(int particle, float seconds)
    {
        // A new birth time changes the age and with it the computed position, so the place is
        // saved and then restored. With a life of 3 and 1 second left, Born becomes Now - 2.
        var place = GetPosition(particle);
        _all[particle].Born = Now + seconds - _all[particle].Life;
        SetPosition(particle, place);
    }

    private static double Now => GameLoop.Current.Clock.Time;

    protected internal override void OnFieldsSet()
    {
        base.OnFieldsSet();
        _bursts = Burst.Read(_burst);
        _spawnArea = new(_shape);
        _lastSpawnTime = _bursts.Aggregate(_time, static (latest, burst) => Math.Max(latest, burst.Time));
    }

    private void Spawn(double moment)
    {
        // At the limit a particle is dropped, not postponed.
        if (_count >= _max)
            return;
        if (_count == _all.Length)
            Array.Resize(ref _all, Math.Max(8, _count * 2));
        var random = GameLoop.Current.Clips.Random;
        float Between(float from, float to) => from + (to - from) * random.NextSingle();
        float angle = Between(0, 2 * MathF.PI);
        var origin = _spawnArea.Pick(random, angle);
        if (_aim is [var aim, ..])
            angle = float.DegreesToRadians(aim + Between(-.5f, .5f) * (_aim.Length > 1 ? _aim[1] : 0));
        if (_stay)
        {
            var world = Transform.ToWorld(new(origin, 0));
            origin = new(world.X, world.Y);
        }
        // The moment may lie before Now, and then a particle that was due between two steps
        // appears already advanced along its path.
        _all[_count++] = new()
        {
            Origin = origin,
            Direction = SpawnArea.DirectionOf(angle),
            Born = moment,
            Life = Between(_life[0], _life[^1]),
            SpeedFactor = 1 + Between(-_vary, _vary),
            SizeFactor = 1 + Between(-_vary, _vary),
            Spin = _born++ % 2 * 2 - 1,
        };
    }

    /// <summary>The particle's position in local coordinates.</summary>
    private Vector2 PositionOf(in Particle particle)
    {
        var origin = particle.Origin;
        if (_stay)
        {
            var own = Transform.ToLocal(new(origin, 0));
            origin = new(own.X, own.Y);
        }
        float age = (float)(Now - particle.Born);
        // The integral runs over the fraction of life, so Life scales it to seconds: speeds 4 and
        // 0 over a life of 2 end at 2 * 2 = 4 units, before SpeedFactor.
        float way = new Curve(_speed).Integral(Math.Clamp(age / particle.Life, 0, 1)) * particle.Life * particle.SpeedFactor;
        return origin + particle.Direction * way - new Vector2(0, _gravity * age * age / 2);
    }
}
