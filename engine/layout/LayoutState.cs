using System.Numerics;

namespace GameEngine;

/// <summary>The layout system's state for one rectangle.</summary>
internal struct LayoutState
{
    /// <summary>Set once the object has had a layout component, so that other objects skip the component search.</summary>
    public bool HasLayout;
    public bool IsDirty;
    public bool IsSizeQueued;

    /// <summary>The number of the last pass that visited the rectangle.</summary>
    public int Pass;

    /// <summary>
    /// The size that a group assigned, and the size before that. If the current size differs from the assigned one, other code set it and
    /// it counts as the rectangle's own.
    /// </summary>
    public Vector2 Given,
        Own;
}
