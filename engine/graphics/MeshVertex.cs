using System.Numerics;

namespace GameEngine;

/// <summary>A vertex in the renderer's local coordinates.</summary>
public readonly record struct MeshVertex(Vector2 Position, Vector2 Uv, Color Color);
