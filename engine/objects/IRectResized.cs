namespace GameEngine;

/// <summary>A component that wants to know when its rectangle has another size. It hears of it once a frame, after the layout and before the drawing.</summary>
public interface IRectResized
{
    void OnRectResized();
}
