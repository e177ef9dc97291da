namespace GameEngine;

/// <summary>Takes touches and draws nothing.</summary>
public class TouchArea : Graphic
{
    public TouchArea() => TakesTouches = true;

    protected internal override void Draw(Painter painter) { }
}
