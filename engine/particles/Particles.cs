using System.Numerics;

namespace GameEngine;

/// <summary>Many small pictures that are born, fly and fade. All numbers are in own units; it starts when its object appears.</summary>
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

    [Field]
    private float[] _life = [1];

    [Field]
    private string[] _shape = [];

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
    private BirthPlace _birthPlace = new([]);
    private Particle[] _all = [];
    private float _lastBirth;
    private int _count,
        _born;

    /// <summary>Multiplies into the colours of all particles.</summary>
    public override Color Color { get; set; } = Color.White;

    /// <summary>Never more than this at once.</summary>
    public int Max
    {
        get => _max;
        set => _max = value;
    }

    /// <summary>A second.</summary>
    public float Rate
    {
        get => _rate;
        set
        {
            _nextOfStream = Math.Max(_nextOfStream, Age);
            _rate = value;
        }
    }

    /// <summary>The size of the first burst.</summary>
    public int FirstBurst
    {
        get => _bursts.Length > 0 ? _bursts[0].Count : 0;
        set
        {
            if (_bursts.Length > 0)
                _bursts[0] = _bursts[0] with { Count = value };
        }
    }

    /// <summary>The live ones.</summary>
    public int Count => _count;

    /// <summary>In the world. Setting it lets the particle go on from there.</summary>
    public Vector3 GetPosition(int particle) => Transform.ToWorld(new(PlaceOf(_all[particle]), 0));

    public void SetPosition(int particle, Vector3 world)
    {
        ref var moved = ref _all[particle];
        var from = Transform.ToWorld(new(PlaceOf(moved), 0));
        var way = _stay ? world - from : Transform.ToLocal(world) - Transform.ToLocal(from);
        moved.Origin += new Vector2(way.X, way.Y);
    }

    /// <summary>Seconds; at 0 it is gone.</summary>
    public float GetRemainingLife(int particle) => (float)(_all[particle].Born + _all[particle].Life - Now);

    public void SetRemainingLife(int particle, float seconds)
    {
        var place = GetPosition(particle);
        _all[particle].Born = Now + seconds - _all[particle].Life;
        SetPosition(particle, place);
    }

    private static double Now => GameLoop.Current.Clock.Time;

    protected internal override void OnFieldsSet()
    {
        base.OnFieldsSet();
        _bursts = Burst.Read(_burst);
        _birthPlace = new(_shape);
        _lastBirth = _bursts.Aggregate(_time, static (latest, burst) => Math.Max(latest, burst.Time));
    }

    private void Bear(double moment)
    {
        if (_count >= _max)
            return;
        if (_count == _all.Length)
            Array.Resize(ref _all, Math.Max(8, _count * 2));
        var random = GameLoop.Current.Clips.Random;
        float Between(float from, float to) => from + (to - from) * random.NextSingle();
        float angle = Between(0, 2 * MathF.PI);
        var origin = _birthPlace.Pick(random, angle);
        if (_aim is [var aim, ..])
            angle = float.DegreesToRadians(aim + Between(-.5f, .5f) * (_aim.Length > 1 ? _aim[1] : 0));
        if (_stay)
        {
            var world = Transform.ToWorld(new(origin, 0));
            origin = new(world.X, world.Y);
        }
        _all[_count++] = new()
        {
            Origin = origin,
            Direction = BirthPlace.DirectionOf(angle),
            Born = moment,
            Life = Between(_life[0], _life[^1]),
            SpeedFactor = 1 + Between(-_vary, _vary),
            SizeFactor = 1 + Between(-_vary, _vary),
            Spin = _born++ % 2 * 2 - 1,
        };
    }

    /// <summary>In own units.</summary>
    private Vector2 PlaceOf(in Particle particle)
    {
        var origin = particle.Origin;
        if (_stay)
        {
            var own = Transform.ToLocal(new(origin, 0));
            origin = new(own.X, own.Y);
        }
        float age = (float)(Now - particle.Born);
        float way = new Course(_speed).SumUntil(Math.Clamp(age / particle.Life, 0, 1)) * particle.Life * particle.SpeedFactor;
        return origin + particle.Direction * way - new Vector2(0, _gravity * age * age / 2);
    }
}
