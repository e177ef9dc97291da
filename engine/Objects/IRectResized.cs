namespace GameEngine;

/// <summary>A component that wants to know when its rectangle has another size. It hears of it once, before the layout of the frame.</summary>
public interface IRectResized
{
    void OnRectResized();
}
