namespace GameEngine;

/// <summary>
/// The root of a UI tree, which is drawn in hierarchy order. With a camera of its own it is drawn over the board; without one it is part of
/// the board, on a sorting layer. 100 canvas units are one world unit.
/// </summary>
public sealed class Canvas : Component
{
    [Field]
    private Camera? _camera;

    [Field("layer")]
    private string _sortingLayer = SortingLayers.Object;

    [Field("order")]
    private int _sortingOrder;

    public int SortingOrder
    {
        get => _sortingOrder;
        set => _sortingOrder = value;
    }

    /// <summary>The camera of this canvas or an ancestor, or else the board's camera.</summary>
    public Camera? Camera
    {
        get => OwnCamera ?? GameLoop.Current.Stage.WorldCamera;
        set
        {
            _camera = value;
            GameLoop.Current.Stage.Invalidate();
        }
    }

    internal Camera? OwnCamera
    {
        get
        {
            for (var at = Transform; at is not null; at = at.Parent)
                if (at.Object.GetComponent<Canvas>() is { _camera: { IsDestroyed: false } camera })
                    return camera;
            return null;
        }
    }

    internal int LayerIndex { get; private set; } = SortingLayers.IndexOf(SortingLayers.Object);

    /// <summary>True with a <see cref="SortRoot"/>: the canvas is then sorted and culled like an item.</summary>
    internal bool StandsAmongItems { get; private set; }

    protected override void OnEnabled() =>
        (LayerIndex, StandsAmongItems) = (SortingLayers.IndexOf(_sortingLayer), Object.GetComponent<SortRoot>() is not null);
}
