namespace GameEngine;

/// <summary>
/// What is sorted and culled on the board: a renderer, or a canvas with all that it draws. The order is that of <see cref="SortingLayer"/>,
/// <see cref="SortingOrder"/>, ground position and <see cref="Renderer.Front"/>.
/// </summary>
public abstract class BoardPart(string layer) : Component
{
    [Field("layer")]
    private string _sortingLayer = layer;

    [Field("order")]
    private int _sortingOrder;
    private Rect? _worldBounds;

    public string SortingLayer
    {
        get => _sortingLayer;
        set
        {
            _sortingLayer = value;
            OnFieldsSet();
            ForgetPlace();
        }
    }
    public int SortingOrder
    {
        get => _sortingOrder;
        set
        {
            _sortingOrder = value;
            ForgetPlace();
        }
    }

    /// <summary>The area of its picture in local coordinates, used for culling and hit tests.</summary>
    public abstract Rect LocalBounds { get; }

    /// <summary>Cached while the object does not move, so that culling is cheap.</summary>
    public Rect WorldBounds => _worldBounds ?? MeasureBounds();

    internal abstract DrawOrder Order { get; }

    /// <summary>The index in the stage's lists.</summary>
    internal int BoardIndex { get; set; }

    private protected int LayerIndex { get; private set; } = SortingLayers.IndexOf(layer);

    /// <summary>
    /// Whether <see cref="WorldBounds"/> and <see cref="Order"/> may be cached: true if every change of <see cref="LocalBounds"/> calls
    /// <see cref="ForgetPlace"/>.
    /// </summary>
    internal virtual bool IsSteady => false;

    /// <summary>A world rectangle that contains the part until it calls <see cref="Stage.ForgetPlace"/>.</summary>
    internal virtual Rect AreaUntilChanged() => _worldBounds ?? Rect.Everywhere;

    protected internal override void OnFieldsSet() => LayerIndex = SortingLayers.IndexOf(_sortingLayer);

    internal override void OnMoved() => ForgetPlace();

    private protected void ForgetPlace()
    {
        _worldBounds = null;
        if (IsLive)
            GameLoop.Current.Stage.ForgetPlace(this);
    }

    private Rect MeasureBounds()
    {
        var bounds = LocalBounds.Around(Transform.World);
        if (IsSteady)
        {
            _worldBounds = bounds;
            Transform.ReportNextMove();
        }
        return bounds;
    }
}
