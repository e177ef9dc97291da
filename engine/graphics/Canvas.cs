using System.Numerics;

namespace GameEngine;

/// <summary>
/// Carries interface. With a camera of its own it lies over the world, in the order of the tree; without one it stands in the world,
/// on a sorting layer, and is seen by the board's camera. 100 of its units are one world unit.
/// </summary>
public sealed class Canvas : Component
{
    [Field]
    private Camera? _camera;

    [Field("layer")]
    private string _sortingLayer = SortingLayers.Object;

    [Field("order")]
    private int _sortingOrder;

    public string SortingLayer
    {
        get => _sortingLayer;
        set => (_sortingLayer, LayerIndex) = (value, SortingLayers.IndexOf(value));
    }
    public int SortingOrder
    {
        get => _sortingOrder;
        set => _sortingOrder = value;
    }

    /// <summary>The one set on this canvas or above it, else the camera that looks at the world.</summary>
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

    /// <summary>With a <see cref="SortRoot"/> it is sorted and skipped like an item, by its place and its rectangle.</summary>
    internal bool StandsAmongItems { get; private set; }

    protected override void OnEnabled() =>
        (LayerIndex, StandsAmongItems) = (SortingLayers.IndexOf(_sortingLayer), Object.GetComponent<SortRoot>() is not null);

    public Vector2 ScreenToWorld(Vector2 screen)
    {
        var world = Camera?.ScreenToWorld(screen) ?? default;
        return new(world.X, world.Y);
    }
}
