using System.Numerics;

namespace GameEngine;

/// <summary>
/// The state that a clip applies at one moment: a transform about the object's pivot, and a tint for it and its descendants.
/// </summary>
public readonly record struct Pose(Matrix3x2 Matrix, Tint Tint)
{
    public static readonly Pose Rest = new(Matrix3x2.Identity, Tint.None);
}
