namespace GameEngine;

/// <summary>
/// The root of a UI tree, which is drawn in hierarchy order. With a camera of its own it is drawn over the board; without one it is part of
/// the board, on a sorting layer. 100 canvas units are one world unit.
/// </summary>
public sealed class Canvas() : BoardPart(SortingLayers.Object)
{
    [Field]
    private Camera? _camera;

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

    /// <summary>True with a <see cref="SortRoot"/>: the canvas is then sorted and culled like an item.</summary>
    private bool StandsAmongItems => Object.GetComponent<SortRoot>() is not null;

    public override Rect LocalBounds => StandsAmongItems && Transform is RectTransform rect ? rect.Rect : Rect.Everywhere;

    internal override bool IsSteady => true;

    internal override DrawOrder Order =>
        new(this, LayerIndex, SortingOrder, StandsAmongItems ? Transform.Position.Y : float.MinValue, float.MaxValue);
}
