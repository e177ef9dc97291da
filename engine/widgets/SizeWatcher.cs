namespace GameEngine;

/// <summary>Tells others when the rectangle of its object has another size.</summary>
public sealed class SizeWatcher : Component, IRectResized
{
    public Signal Resized { get; } = new();

    public void OnRectResized() => Resized.Raise();
}
