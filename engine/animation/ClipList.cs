namespace GameEngine;

/// <summary>What moves by itself at present: clips, figures, particles and trails. Who joins during a step, moves from the next one on.</summary>
public sealed class ClipList
{
    private readonly List<IPlaying?> _playing = [];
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
        if (!_playing.Contains(playing))
            _playing.Add(playing);
    }

    internal void Remove(IPlaying playing)
    {
        int index = _playing.IndexOf(playing);
        if (index < 0)
            return;
        _playing[index] = null;
        _holes = true;
    }

    internal void Step()
    {
        int count = _playing.Count;
        for (int i = 0; i < count; i++)
            if (_playing[i] is { } playing)
                Guard.Run(playing, static p => p.Step());
        if (_holes)
            _playing.RemoveAll(static p => p is null);
        _holes = false;
    }
}
