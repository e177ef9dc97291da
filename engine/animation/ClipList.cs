namespace GameEngine;

/// <summary>Steps the playing clips, figures, particle systems and trails. One that is added during a step starts with the next.</summary>
public sealed class ClipList
{
    /// <summary>
    /// Off-screen components are stepped only once in this many frames, which is enough to notice that they have moved into view.
    /// </summary>
    private const int UnseenInterval = 16;

    private readonly List<(IPlaying? Playing, Rect Area)> _playing = [];
    private bool _holes;

    public MotionLibrary Motions { get; } = new();

    public FigureLibrary Figures { get; } = new();

    /// <summary>The random generator for visual effects, separate from that of the rules.</summary>
    public Random Random { get; set; } = new();

    internal void Load(ContentPack content)
    {
        if (content.Template(ContentFormat.AssetRoot + "motions.xml") is { } motions)
            Motions.Add(motions);
        if (content.Template(ContentFormat.AssetRoot + "figures.xml") is { } figures)
            Figures.Add(figures);
    }

    internal void Add(IPlaying playing)
    {
        if (IndexOf(playing) is >= 0 and var index)
            _playing[index] = (playing, Rect.Everywhere);
        else
            _playing.Add((playing, Rect.Everywhere));
    }

    internal void Remove(IPlaying playing)
    {
        int index = IndexOf(playing);
        if (index < 0)
            return;
        _playing[index] = default;
        _holes = true;
    }

    internal void Step()
    {
        var view = GameLoop.Current.Stage.WorldCamera?.View ?? Rect.Everywhere;
        long frame = GameLoop.Current.Clock.Frame;
        for (int i = 0, count = _playing.Count; i < count; i++)
            if (_playing[i] is ({ } playing, var area) && (area.Overlaps(view) || (frame + i) % UnseenInterval == 0))
            {
                Guard.Run(playing, static p => p.Step());
                if (_playing[i].Playing is not null)
                    _playing[i] = (playing, playing.Area);
            }
        if (_holes)
            _playing.RemoveAll(static entry => entry.Playing is null);
        _holes = false;
    }

    private int IndexOf(IPlaying playing)
    {
        for (int i = 0; i < _playing.Count; i++)
            if (ReferenceEquals(_playing[i].Playing, playing))
                return i;
        return -1;
    }
}
