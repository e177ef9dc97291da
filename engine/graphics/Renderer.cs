namespace GameEngine;

/// <summary>
/// The base of everything that is drawn. Under a canvas, renderers are drawn in hierarchy order; on the board they are sorted.
/// </summary>
public abstract class Renderer() : BoardPart(SortingLayers.Goods)
{
    /// <summary>Sprite pixels per board unit. Under a canvas one pixel is one unit.</summary>
    public const float PixelsPerBoardUnit = 75;

    [Field]
    private Color _color = Color.White;

    [Field]
    private Material? _material;

    [Field]
    private float _front;
    private long _treeVersion = -1;
    private Canvas? _canvas;
    private SortRoot? _sortRoot;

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

    /// <summary>Sorts the parts of one item: -1 is behind it, 0 is the item itself, and higher values are its effects.</summary>
    public float Front
    {
        get => _front;
        set
        {
            _front = value;
            ForgetPlace();
        }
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

    internal override DrawOrder Order => new(this, LayerIndex, SortingOrder, SortRoot?.Transform.Position.Y ?? float.MaxValue, _front);

    /// <summary>Local units per sprite pixel.</summary>
    protected float PixelSize => Canvas is null ? 1 / PixelsPerBoardUnit : 1;

    /// <summary>Called only when the renderer may be visible. The painter's transform and tint are already set.</summary>
    protected internal abstract void Draw(Painter painter);

    private void FindPlace()
    {
        if (_treeVersion == GameLoop.Current.TreeVersion)
            return;
        _treeVersion = GameLoop.Current.TreeVersion;
        _canvas = Object.GetComponentInParent<Canvas>();
        _sortRoot = _canvas is null ? Object.GetComponentInParent<SortRoot>() : null;
    }
}
