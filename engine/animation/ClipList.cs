namespace GameEngine;

/// <summary>What moves by itself at present: clips, figures, particles and trails. Who joins during a step, moves from the next one on.</summary>
public sealed class ClipList
{
    /// <summary>What is off the screen is stepped once in so many frames, so that it finds out when it has been moved into view.</summary>
    private const int UnseenInterval = 16;

    private readonly List<(IPlaying? Playing, Rect Area)> _playing = [];
    private bool _holes;

    /// <summary>The motions that clips take.</summary>
    public MotionLibrary Motions { get; } = new();

    /// <summary>The parts and clips of figures.</summary>
    public FigureLibrary Figures { get; } = new();

    /// <summary>For what may look different each time; the rules of the game never ask it.</summary>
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
