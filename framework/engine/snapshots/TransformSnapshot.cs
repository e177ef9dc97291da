/*
 * Keeps the object's state in one tuple that Take fills and Restore assigns back.
 */
using System.Numerics;

namespace Ostrel.Core.Behaviours.Snapshots;

/// <summary>Records the object's active flag, layer, tag and local transform.</summary>
public sealed class TransformSnapshot : GameObjectSnapshot
{
    private (bool Active, int Layer, string Tag, Vector3 Position, Vector3 Scale, float Rotation) _state;

    public override bool Take()
    {
        _state = (Object.Active, Object.Layer, Object.Tag, Transform.LocalPosition, Transform.LocalScale, Transform.LocalRotation);
        return true;
    }

    /// <summary>
    /// Needs an earlier Take, since the default tuple means inactive and zero scale. The assignment
    /// runs left to right, so the active flag is set first.
    /// </summary>
    public override bool Restore()
    {
        (Object.Active, Object.Layer, Object.Tag, Transform.LocalPosition, Transform.LocalScale, Transform.LocalRotation) = _state;
        return true;
    }
}
