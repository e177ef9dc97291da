using System.Numerics;

namespace GameEngine;

/// <summary>What the layout remembers of a rectangle.</summary>
internal struct LayoutState
{
    /// <summary>A layout component has lived here. All others are spared the search for one.</summary>
    public bool HasLayout;
    public bool IsDirty;
    public bool IsSizeQueued;

    /// <summary>The last pass that came by.</summary>
    public int Pass;

    /// <summary>
    /// The size that a group gave it, and the one it had before. Another size than the given one was set by somebody else and is its own.
    /// </summary>
    public Vector2 Given,
        Own;
}
