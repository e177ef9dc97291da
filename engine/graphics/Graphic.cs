using System.Numerics;

namespace GameEngine;

/// <summary>A UI renderer that fills its rectangle and can receive touches.</summary>
public abstract class Graphic : Renderer
{
    [Field("touch")]
    private bool _takesTouches;

    /// <summary>Also applies while the graphic is transparent.</summary>
    public bool TakesTouches
    {
        get => _takesTouches;
        set => _takesTouches = value;
    }

    public override Rect LocalBounds => Transform is RectTransform rect ? rect.Rect : default;

    /// <summary>Refines the hit test for a local point inside the rectangle.</summary>
    public virtual bool IsHit(Vector2 local) => true;
}
