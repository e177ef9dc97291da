using System.Numerics;

namespace GameEngine;

/// <summary>Something of the interface that fills a rectangle and may take touches.</summary>
public abstract class Graphic : Renderer
{
    [Field("touch")]
    private bool _takesTouches;

    /// <summary>A transparent one takes them, too.</summary>
    public bool TakesTouches
    {
        get => _takesTouches;
        set => _takesTouches = value;
    }

    public override Rect LocalBounds => Transform is RectTransform rect ? rect.Rect : default;

    /// <summary>Is this point, in own units, a part of it? Called for points inside the rectangle.</summary>
    public virtual bool IsHit(Vector2 local) => true;
}
