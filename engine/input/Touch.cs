using System.Numerics;

namespace GameEngine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
}

/// <summary>A finger on the screen, or the mouse with its button held.</summary>
public readonly record struct Touch(int Pointer, Vector2 Position, TouchPhase Phase);
