namespace GameEngine;

/// <summary>
/// The base of everything that is drawn. Under a canvas, renderers are drawn in hierarchy order; on the board they are sorted by
/// <see cref="SortingLayer"/>, <see cref="SortingOrder"/>, ground position and <see cref="Front"/>.
/// </summary>
public abstract class Renderer : Component
{
    /// <summary>Sprite pixels per board unit. Under a canvas one pixel is one unit.</summary>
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

    /// <summary>Null means the default material.</summary>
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

    /// <summary>Sorts the parts of one item: -1 is behind it, 0 is the item itself, and higher values are its effects.</summary>
    public float Front
    {
        get => _front;
        set => _front = value;
    }

    /// <summary>Raises a sprite or figure by this many local units without moving its shadow or collider.</summary>
    public float Lift { get; set; }

    /// <summary>The nearest canvas among the ancestors; null for a renderer on the board.</summary>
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

    /// <summary>The renderer's index in the stage's lists.</summary>
    internal int BoardIndex { get; set; }

    internal int LayerIndex { get; private set; } = SortingLayers.IndexOf(SortingLayers.Goods);

    /// <summary>Local units per sprite pixel.</summary>
    protected float PixelSize => Canvas is null ? 1 / PixelsPerBoardUnit : 1;

    /// <summary>The drawn area in local coordinates, used for culling and hit tests.</summary>
    public abstract Rect LocalBounds { get; }

    /// <summary>Cached while the object does not move, so that culling is cheap.</summary>
    public Rect WorldBounds => _worldBounds ?? MeasureBounds();

    /// <summary>
    /// Whether <see cref="WorldBounds"/> may be cached: true if every change of <see cref="LocalBounds"/> calls <see cref="ForgetBounds"/>.
    /// </summary>
    private protected virtual bool HasSteadyBounds => false;

    /// <summary>Called only when the renderer may be visible. The painter's transform and tint are already set.</summary>
    protected internal abstract void Draw(Painter painter);

    protected internal override void OnFieldsSet() => LayerIndex = SortingLayers.IndexOf(_sortingLayer);

    /// <summary>A world rectangle that contains the renderer until it calls <see cref="Stage.ForgetArea"/>.</summary>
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
