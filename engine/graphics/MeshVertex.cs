using System.Numerics;

namespace GameEngine;

/// <summary>A corner as a renderer gives it, in its own units.</summary>
public readonly record struct MeshVertex(Vector2 Position, Vector2 Uv, Color Color);
