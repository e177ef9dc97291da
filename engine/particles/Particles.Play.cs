namespace GameEngine;

public sealed partial class Particles
{
    private double _start,
        _bornUntil,
        _nextOfStream;

    /// <summary>New ones are born, or will be.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Off holds back all births but those by <see cref="Emit"/>; the time runs on.</summary>
    public bool Emits { get; set; } = true;

    private double Age => Now - _start;

    /// <summary>From the start, unless it plays already.</summary>
    public void Play(bool withChildren = true)
    {
        foreach (var particles in Own(withChildren))
            particles.Start();
    }

    /// <summary>No more births. The live ones fly on unless they are cleared.</summary>
    public void Stop(bool withChildren = true, bool clear = false)
    {
        foreach (var particles in Own(withChildren))
        {
            particles.IsPlaying = false;
            if (clear)
                particles._count = 0;
        }
    }

    public void Clear(bool withChildren = true)
    {
        foreach (var particles in Own(withChildren))
            particles._count = 0;
    }

    /// <summary>So many at once, whether it plays or not.</summary>
    public void Emit(int count)
    {
        if (!IsLive)
            return;
        for (int i = 0; i < count; i++)
            Bear(Now);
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
        _bornUntil = _nextOfStream = 0;
        GameLoop.Current.Clips.Add(this);
    }

    private List<Particles> Own(bool withChildren)
    {
        List<Particles> all = [];
        if (withChildren)
            Object.GetComponentsInChildren(all);
        else
            all.Add(this);
        return all;
    }

    /// <summary>A late step bears all that were due meanwhile, each at its own moment.</summary>
    Rect IPlaying.Area => _loop && !_stay ? Transform.ReachedArea : Rect.Everywhere;

    void IPlaying.Step()
    {
        Bury();
        if (IsPlaying)
            BearAll(Math.Max(_bornUntil, Age - _life[^1]), _bornUntil = Age);
        if (!IsPlaying && _count == 0)
            GameLoop.Current.Clips.Remove(this);
    }

    private void Bury()
    {
        int kept = 0;
        for (int i = 0; i < _count; i++)
            if (Now < _all[i].Born + _all[i].Life)
                _all[kept++] = _all[i];
        _count = kept;
    }

    /// <summary>All whose moment lies in this stretch; what would be gone by now is left out.</summary>
    private void BearAll(double from, double until)
    {
        if (Emits)
        {
            BearBursts(from, until);
            BearStream(from, until);
        }
        else
            _nextOfStream = until;
        if (!_loop && until > _lastBirth)
            IsPlaying = false;
    }

    private void BearBursts(double from, double until)
    {
        // One round back: a burst may come later than the length of its round.
        for (double round = _loop ? Math.Max(0, Math.Floor(from / _time) - 1) : 0; round * _time < until; round++)
        {
            foreach (var burst in _bursts)
                if (round * _time + burst.Time is var moment && moment >= from && moment < until)
                    for (int i = 0; i < burst.Count; i++)
                        Bear(_start + moment);
            if (!_loop)
                return;
        }
    }

    private void BearStream(double from, double until)
    {
        if (_rate <= 0)
            return;
        if (_nextOfStream < from)
            _nextOfStream += Math.Ceiling((from - _nextOfStream) * _rate) / _rate;
        for (; _nextOfStream < until && (_loop || _nextOfStream < _time); _nextOfStream += 1 / _rate)
            Bear(_start + _nextOfStream);
    }
}
