using System.Numerics;

namespace GameEngine;

/// <summary>One particle. Its position is computed from its age.</summary>
internal struct Particle
{
    /// <summary>The spawn position: local to the system, or in the world when particles do not follow it.</summary>
    public Vector2 Origin;
    public Vector2 Direction;
    public double Born;
    public float Life;
    public float SpeedFactor,
        SizeFactor;

    /// <summary>The direction of rotation, 1 or -1, which alternates between particles.</summary>
    public int Spin;
}
