using System.Collections.ObjectModel;
using System.Numerics;

namespace GameEngine;

/// <summary>
/// Has clips by the names that the game calls, each of them a motion from the common list: <c>Click="press" Idle="float"</c>.
/// The poses of a clip are laid over the object; its own place, size and colour stay untouched.
/// </summary>
public abstract partial class ClipPlayer : Component, IPlaying
{
    [Field("*")]
    private IReadOnlyDictionary<string, string> _motions = ReadOnlyDictionary<string, string>.Empty;

    [Field("default")]
    private string? _defaultName;

    [Field("auto")]
    private bool _playsByItself;

    [Field]
    private string? _body;

    [Field]
    private Vector2? _pivot;
    private List<Clip>? _clips;
    private Clip? _current;
    private string? _entrance;

    public IReadOnlyList<Clip> Clips => _clips ??= MakeClips();

    /// <summary>The clip that was played last, also when it has ended.</summary>
    protected Clip? Current => _current;

    /// <summary>Plays whenever the object appears: the template's default clip if that is to play by itself, whatever has become the default since.</summary>
    public Clip? Entrance
    {
        get => _entrance is null ? null : Find(_entrance);
        set => _entrance = value?.Name;
    }

    /// <summary>Path of the child that moves while the whole object only takes on the look: the panel in front of a dark veil.</summary>
    public string? Body
    {
        get => _body;
        set => _body = value;
    }

    /// <summary>The point that turns and scales in its place, from 0, 0 (lower left) to 1, 1. None is the middle, or the foot of what stands on the board.</summary>
    public Vector2? Pivot
    {
        get => _pivot;
        set => _pivot = value;
    }

    public Clip? Default
    {
        get => _defaultName is null ? null : Find(_defaultName);
        set => _defaultName = value?.Name;
    }

    public Clip? Find(string name)
    {
        foreach (var clip in Clips)
            if (clip.Name == name)
                return clip;
        return null;
    }

    /// <summary>Gives the object another clip. None when there is no such motion.</summary>
    public Clip? Add(string name, string motion)
    {
        if (GameLoop.Current.Clips.Motions.Find(motion) is not { } found)
            return null;
        var clip = new Clip(this, name, found);
        _ = Clips;
        _clips!.Add(clip);
        return clip;
    }

    private List<Clip> MakeClips()
    {
        var clips = new List<Clip>(_motions.Count);
        foreach (var (name, motion) in _motions)
            if (GameLoop.Current.Clips.Motions.Find(motion) is { } found)
                clips.Add(new(this, name, found));
        return clips;
    }

    /// <summary>Shows the present moment of the last clip now.</summary>
    public void Sample()
    {
        if (_current is { } clip && !IsDestroyed)
            Show(clip);
    }

    /// <summary>Ends the clip in progress. Its pose stays.</summary>
    public void Stop()
    {
        _current?.Stop();
        GameLoop.Current.Clips.Remove(this);
    }

    /// <summary>On a hidden object nothing plays, but <see cref="Sample"/> shows the start of the clip.</summary>
    private protected bool Start(Clip clip, bool fades = false)
    {
        var before = _shown;
        Leave();
        _current = clip;
        FindParts(clip.Motion);
        if (!IsLive)
            return false;
        (_fadesFrom, _fadeStart) = (before, fades ? GameLoop.Current.Clock.Time : double.NegativeInfinity);
        if (clip.Motion.Unscales)
            Transform.LocalScale = Vector3.One;
        clip.Start();
        Show(clip);
        GameLoop.Current.Clips.Add(this);
        return true;
    }

    /// <summary>One line for a clip that the object lacks; who waits for it goes on at once.</summary>
    private protected bool Miss(string name)
    {
        EngineLog.Warning($"{Object.Path} has no clip \"{name}\".");
        return false;
    }

    /// <summary>Nobody waits for a loop without calls, and any of its moments can be shown without those before.</summary>
    Rect IPlaying.Area => _current is { Motion: { Loops: true, Calls: [] } } ? Transform.ReachedArea : Rect.Everywhere;

    void IPlaying.Step()
    {
        var clip = _current!;
        clip.Step();
        if (_current is not { IsPlaying: true })
            GameLoop.Current.Clips.Remove(this);
    }

    internal void ShowIfCurrent(Clip clip)
    {
        if (clip == _current && IsLive)
            Show(clip);
    }

    protected override void OnAwake() => _entrance = _playsByItself ? _defaultName : null;

    protected override void OnEnabled()
    {
        if (Entrance is { } clip)
            Start(clip);
    }

    /// <summary>A clip that was cut short leaves nothing behind: a button that vanished while it was pressed comes back in its full size.</summary>
    protected override void OnDisabled()
    {
        if (_current is not { IsPlaying: true })
            return;
        Stop();
        Leave();
    }
}
