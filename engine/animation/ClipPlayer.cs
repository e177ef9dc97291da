using System.Collections.ObjectModel;
using System.Numerics;

namespace GameEngine;

/// <summary>
/// Maps the clip names that the game uses to motions of the shared library: <c>Click="press" Idle="float"</c>. A clip's poses are applied
/// on top of the object's own position, scale and colour, which stay unchanged.
/// </summary>
public abstract partial class ClipPlayer : Component, IPlaying
{
    [Field("*")]
    private IReadOnlyDictionary<string, string> _motions = ReadOnlyDictionary<string, string>.Empty;

    [Field("default")]
    private string? _defaultName;

    [Field("auto")]
    private bool _autoPlay;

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

    /// <summary>
    /// The clip that plays whenever the object is enabled. It starts as the template's default clip if <c>auto</c> is set, and does not
    /// follow later changes of <see cref="Default"/>.
    /// </summary>
    public Clip? Entrance
    {
        get => _entrance is null ? null : Find(_entrance);
        set => _entrance = value?.Name;
    }

    /// <summary>
    /// The path of the child that is moved, while the whole object is only tinted: a panel in front of its dark backdrop.
    /// </summary>
    public string? Body
    {
        get => _body;
        set => _body = value;
    }

    /// <summary>
    /// The centre of rotation and scale, from 0, 0 (lower left) to 1, 1. Null means the centre, or the foot point on the board.
    /// </summary>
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

    /// <summary>Adds a clip. Returns null when there is no such motion.</summary>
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

    /// <summary>Applies the current clip's pose immediately.</summary>
    public void Sample()
    {
        if (_current is { } clip && !IsDestroyed)
            Show(clip);
    }

    /// <summary>Stops the current clip and keeps its pose.</summary>
    public void Stop()
    {
        _current?.Stop();
        GameLoop.Current.Clips.Remove(this);
    }

    /// <summary>
    /// Returns false on an inactive object, where nothing plays but <see cref="Sample"/> can still show the clip's start.
    /// </summary>
    private protected bool Start(Clip clip, bool fades = false)
    {
        var before = _shown;
        ClearPoses();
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

    /// <summary>Logs a missing clip and returns false.</summary>
    private protected bool WarnMissing(string name)
    {
        EngineLog.Warning($"{Object.Path} has no clip \"{name}\".");
        return false;
    }

    /// <summary>A loop without method calls may skip steps, because nothing waits for it and its pose depends only on the time.</summary>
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

    protected override void OnAwake() => _entrance = _autoPlay ? _defaultName : null;

    protected override void OnEnabled()
    {
        if (Entrance is { } clip)
            Start(clip);
    }

    /// <summary>Removes the pose of an interrupted clip, so that a button hidden while pressed reappears at its full size.</summary>
    protected override void OnDisabled()
    {
        if (_current is not { IsPlaying: true })
            return;
        Stop();
        ClearPoses();
    }
}
