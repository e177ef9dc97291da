namespace GameEngine;

/// <summary>Raises an event when the size of its object's rectangle changes.</summary>
public sealed class SizeWatcher : Component, IRectResized
{
    public Signal Resized { get; } = new();

    public void OnRectResized() => Resized.Raise();
}
