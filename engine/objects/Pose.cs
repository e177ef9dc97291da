using System.Numerics;

namespace GameEngine;

/// <summary>A moment of a clip: a movement in the object's own units about its own point, and a look for it and all below it.</summary>
public readonly record struct Pose(Matrix3x2 Matrix, Tint Tint)
{
    public static readonly Pose Rest = new(Matrix3x2.Identity, Tint.None);
}
