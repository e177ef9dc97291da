namespace GameEngine;

/// <summary>A component that is notified when its rectangle's size changes: at most once per frame, between layout and drawing.</summary>
public interface IRectResized
{
    void OnRectResized();
}
