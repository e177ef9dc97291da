namespace GameEngine;

/// <summary>
/// Something that can be destroyed while others still hold it. Destroyed equals <c>null</c> in <c>==</c> and <c>!=</c>
/// (not in <c>?.</c>, <c>??</c> and <c>is null</c>), and none of its members throws: reads give the last value, writes do nothing.
/// </summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; private protected set; }

    /// <summary>Set while the tree around this object is copied, so that references find their way into the copy.</summary>
    internal EngineObject? CopyInProgress;

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        bool aGone = a is null || a.IsDestroyed,
            bGone = b is null || b.IsDestroyed;
        if (aGone || bGone)
            return aGone && bGone && (a is null || b is null);
        return ReferenceEquals(a, b);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    /// <summary>The reference counts here, so that collections keep working with what was destroyed meanwhile.</summary>
    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}
