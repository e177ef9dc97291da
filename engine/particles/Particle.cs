using System.Numerics;

namespace GameEngine;

/// <summary>One small picture on its way. Where it is follows from its age.</summary>
internal struct Particle
{
    /// <summary>Where it was born: in units of its system, or of the world when particles stay behind.</summary>
    public Vector2 Origin;
    public Vector2 Direction;
    public double Born;
    public float Life;
    public float SpeedFactor,
        SizeFactor;

    /// <summary>1 or -1: neighbours turn in opposite ways.</summary>
    public int Spin;
}
