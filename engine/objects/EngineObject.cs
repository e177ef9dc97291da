namespace GameEngine;

/// <summary>
/// An object that can be destroyed while references to it remain. It then equals <c>null</c> in <c>==</c> and <c>!=</c>, but not in
/// <c>?.</c>, <c>??</c> or <c>is null</c>. Its members do not throw: reads return the last value and writes are ignored.
/// </summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; private protected set; }

    /// <summary>This object's copy while its tree is being copied, so that references can be redirected into the copy.</summary>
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

    /// <summary>Compares references, so that collections keep working with destroyed objects.</summary>
    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}
