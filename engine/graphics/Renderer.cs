namespace GameEngine;

/// <summary>Something that is drawn. Below a canvas the order of the tree counts; on the board <see cref="SortingLayer"/>, order, ground and front do.</summary>
public abstract class Renderer : Component
{
    /// <summary>On the board, so many pixels of a picture are one unit; below a canvas it is one.</summary>
    public const float PixelsPerBoardUnit = 75;

    [Field]
    private Color _color = Color.White;

    [Field]
    private Material? _material;

    [Field("layer")]
    private string _sortingLayer = SortingLayers.Goods;

    [Field("order")]
    private int _sortingOrder;

    [Field]
    private float _front;
    private long _treeVersion = -1;
    private Canvas? _canvas;
    private SortRoot? _sortRoot;
    private Rect? _worldBounds;

    public virtual Color Color
    {
        get => _color;
        set => _color = value;
    }

    /// <summary>None means the default.</summary>
    public Material? Material
    {
        get => _material;
        set => _material = value;
    }
    public string SortingLayer
    {
        get => _sortingLayer;
        set
        {
            _sortingLayer = value;
            LayerIndex = SortingLayers.IndexOf(value);
        }
    }
    public int SortingOrder
    {
        get => _sortingOrder;
        set => _sortingOrder = value;
    }

    /// <summary>Sorts the parts of one thing: -1 behind it, 0 the thing itself, above that its effects.</summary>
    public float Front
    {
        get => _front;
        set => _front = value;
    }

    /// <summary>How far a picture or a figure is drawn above its place, in own units. Its shadow and its touch shape stay.</summary>
    public float Lift { get; set; }

    /// <summary>The canvas that it lies on; none on the board.</summary>
    public Canvas? Canvas
    {
        get
        {
            FindPlace();
            return _canvas;
        }
    }
    internal SortRoot? SortRoot
    {
        get
        {
            FindPlace();
            return _sortRoot;
        }
    }

    /// <summary>Its place in the lists of the stage.</summary>
    internal int BoardIndex { get; set; }

    internal int LayerIndex { get; private set; } = SortingLayers.IndexOf(SortingLayers.Goods);

    /// <summary>Own units for one pixel of a picture.</summary>
    protected float PixelSize => Canvas is null ? 1 / PixelsPerBoardUnit : 1;

    /// <summary>What it covers, in own units: for skipping what is off the screen, and for hits.</summary>
    public abstract Rect LocalBounds { get; }

    /// <summary>Kept for as long as nothing moves.</summary>
    public Rect WorldBounds => _worldBounds ?? MeasureBounds();

    /// <summary>False for one whose <see cref="LocalBounds"/> change without a call of <see cref="ForgetBounds"/>.</summary>
    private protected virtual bool HasSteadyBounds => false;

    /// <summary>The painter already stands at this object, with the tint from above. Called only when something can be seen.</summary>
    protected internal abstract void Draw(Painter painter);

    protected internal override void OnFieldsSet() => LayerIndex = SortingLayers.IndexOf(_sortingLayer);

    /// <summary>Where it can be seen at most, until it tells the stage otherwise.</summary>
    internal virtual Rect AreaUntilChanged() => _worldBounds ?? Rect.Everywhere;

    private protected void ForgetBounds()
    {
        _worldBounds = null;
        if (IsLive)
            GameLoop.Current.Stage.ForgetArea(this);
    }

    internal override void OnMoved() => ForgetBounds();

    private Rect MeasureBounds()
    {
        var bounds = LocalBounds.Around(Transform.World);
        if (HasSteadyBounds)
        {
            _worldBounds = bounds;
            Transform.ReportNextMove();
        }
        return bounds;
    }

    private void FindPlace()
    {
        if (_treeVersion == GameLoop.Current.TreeVersion)
            return;
        _treeVersion = GameLoop.Current.TreeVersion;
        _canvas = Object.GetComponentInParent<Canvas>();
        _sortRoot = _canvas is null ? Object.GetComponentInParent<SortRoot>() : null;
    }
}
