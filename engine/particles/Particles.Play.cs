namespace GameEngine;

public sealed partial class Particles
{
    private double _start,
        _spawnedUntil,
        _nextOfStream;

    /// <summary>True while particles are still to be spawned.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>When false, only <see cref="Emit"/> spawns particles; the system's time keeps running.</summary>
    public bool Emits { get; set; } = true;

    private double Age => Now - _start;

    /// <summary>Starts from the beginning, unless the system is already playing.</summary>
    public void Play(bool withChildren = true)
    {
        foreach (var particles in GetSystems(withChildren))
            particles.Start();
    }

    /// <summary>Stops spawning. Existing particles live on unless they are cleared.</summary>
    public void Stop(bool withChildren = true, bool clear = false)
    {
        foreach (var particles in GetSystems(withChildren))
        {
            particles.IsPlaying = false;
            if (clear)
                particles._count = 0;
        }
    }

    public void Clear(bool withChildren = true)
    {
        foreach (var particles in GetSystems(withChildren))
            particles._count = 0;
    }

    /// <summary>Spawns particles immediately, even while the system is stopped.</summary>
    public void Emit(int count)
    {
        if (!IsLive)
            return;
        for (int i = 0; i < count; i++)
            Spawn(Now);
        GameLoop.Current.Clips.Add(this);
    }

    protected override void OnEnabled() => Start();

    protected override void OnDisabled()
    {
        IsPlaying = false;
        _count = 0;
        GameLoop.Current.Clips.Remove(this);
    }

    private void Start()
    {
        if (IsPlaying || !IsLive)
            return;
        IsPlaying = true;
        _start = Now;
        _spawnedUntil = _nextOfStream = 0;
        GameLoop.Current.Clips.Add(this);
    }

    private List<Particles> GetSystems(bool withChildren)
    {
        List<Particles> all = [];
        if (withChildren)
            Object.GetComponentsInChildren(all);
        else
            all.Add(this);
        return all;
    }

    /// <summary>A loop may skip steps, because a later step spawns the particles that were due meanwhile.</summary>
    Rect IPlaying.Area => _loop && !_stay ? Transform.ReachedArea : Rect.Everywhere;

    void IPlaying.Step()
    {
        RemoveExpired();
        if (IsPlaying)
            SpawnDue(Math.Max(_spawnedUntil, Age - _life[^1]), _spawnedUntil = Age);
        if (!IsPlaying && _count == 0)
            GameLoop.Current.Clips.Remove(this);
    }

    private void RemoveExpired()
    {
        int kept = 0;
        for (int i = 0; i < _count; i++)
            if (Now < _all[i].Born + _all[i].Life)
                _all[kept++] = _all[i];
        _count = kept;
    }

    /// <summary>Spawns the particles that are due in this interval of the system's time.</summary>
    private void SpawnDue(double from, double until)
    {
        if (Emits)
        {
            SpawnBursts(from, until);
            SpawnStream(from, until);
        }
        else
            _nextOfStream = until;
        if (!_loop && until > _lastSpawnTime)
            IsPlaying = false;
    }

    private void SpawnBursts(double from, double until)
    {
        // Starts one loop earlier, because a burst's time may exceed the loop's length.
        for (double round = _loop ? Math.Max(0, Math.Floor(from / _time) - 1) : 0; round * _time < until; round++)
        {
            foreach (var burst in _bursts)
                if (round * _time + burst.Time is var moment && moment >= from && moment < until)
                    for (int i = 0; i < burst.Count; i++)
                        Spawn(_start + moment);
            if (!_loop)
                return;
        }
    }

    private void SpawnStream(double from, double until)
    {
        if (_rate <= 0)
            return;
        if (_nextOfStream < from)
            _nextOfStream += Math.Ceiling((from - _nextOfStream) * _rate) / _rate;
        for (; _nextOfStream < until && (_loop || _nextOfStream < _time); _nextOfStream += 1 / _rate)
            Spawn(_start + _nextOfStream);
    }
}
