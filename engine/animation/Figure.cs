using System.Numerics;

namespace GameEngine;

/// <summary>A cut-out character whose parts are moved by clips that all figures share. Its first clip starts automatically.</summary>
public sealed class Figure : Renderer, IPlaying
{
    private const double Tolerance = 1e-5;

    [Field("figure")]
    private string? _folder;

    [Field]
    private string[] _clips = [];
    private Rig? _rig;
    private FigureClip? _clip;
    private double _start,
        _hiddenSince;

    /// <summary>While <see cref="Finished"/> is raised: the exact time at which the clip ended.</summary>
    private double? _end;
    private bool _loops,
        _isOver;

    /// <summary>
    /// Raised with the clip's name when a clip or one loop of it ends. A clip that a listener starts continues from that exact time.
    /// </summary>
    public event Action<string>? Finished;

    /// <summary>The names of the figure's clips.</summary>
    public IReadOnlyList<string> Clips => _clips;

    public string? Playing => _clip?.Name;

    /// <summary>The asset folder of the figure's parts, such as "Assets/Bundles/Objects/Figures/tansy".</summary>
    public string? Folder
    {
        get => _folder;
        set
        {
            _folder = value;
            _rig = value is null ? null : GameLoop.Current.Clips.Figures.FindRig(value);
            ForgetPlace();
        }
    }

    /// <summary>Plays a clip from its start. Returns false, and changes nothing, for an unknown name.</summary>
    public bool Play(string name, bool loop)
    {
        if (GameLoop.Current.Clips.Figures.FindClip(name) is not { } clip)
            return false;
        (_clip, _loops, _start, _isOver) = (clip, loop, _end ?? GameLoop.Current.Clock.Time, false);
        _hiddenSince = _start;
        if (IsLive)
            GameLoop.Current.Clips.Add(this);
        return true;
    }

    protected override void OnAwake() => Folder = _folder;

    /// <summary>Resumes the clip where it was when the figure was hidden.</summary>
    protected override void OnEnabled()
    {
        if (_clip is null && _clips.Length > 0 && GameLoop.Current.Clips.Figures.FindClip(_clips[0]) is { } first)
            Play(first.Name, first.Loops);
        _start += GameLoop.Current.Clock.Time - _hiddenSince;
        GameLoop.Current.Clips.Add(this);
    }

    protected override void OnDisabled()
    {
        _hiddenSince = GameLoop.Current.Clock.Time;
        GameLoop.Current.Clips.Remove(this);
    }

    /// <summary>A loop may skip steps, because a later step catches up on the loops that ended meanwhile.</summary>
    Rect IPlaying.Area => _loops ? Transform.ReachedArea : Rect.Everywhere;

    void IPlaying.Step()
    {
        double now = GameLoop.Current.Clock.Time;
        while (!_isOver && IsLive && _clip is { } clip && now - _start >= clip.Length - Tolerance)
        {
            _end = _start + clip.Length;
            _isOver = !_loops || clip.Length <= 0;
            if (_loops)
                _start = _end.Value;
            Guard.Run((this, clip.Name), static ended => ended.Item1.Finished?.Invoke(ended.Name));
            _end = null;
        }
        if (_isOver)
            GameLoop.Current.Clips.Remove(this);
    }

    internal override bool IsSteady => true;

    /// <summary>The canvas on which its parts are drawn.</summary>
    public override Rect LocalBounds =>
        _rig is null ? default : new(-Rig.Foot.X * PixelSize, -Rig.Foot.Y * PixelSize, Rig.Canvas.X * PixelSize, Rig.Canvas.Y * PixelSize);

    protected internal override void Draw(Painter painter)
    {
        if (_rig is not { } rig)
            return;
        float time = _clip is null ? 0 : (float)Math.Clamp(GameLoop.Current.Clock.Time - _start, 0, _clip.Length);
        Span<Matrix3x2> places = stackalloc Matrix3x2[rig.Parts.Length];
        rig.Place(_clip, time, places);
        var own = painter.ToScreen;
        for (int i = 0; i < places.Length; i++)
        {
            painter.ToScreen = places[i] * Matrix3x2.CreateScale(PixelSize) * Matrix3x2.CreateTranslation(0, Lift) * own;
            painter.Picture(rig.Parts[i].Sprite, rig.Parts[i].Area, Color);
        }
        painter.ToScreen = own;
    }
}
